/*
 * Gives parseAddress one written text per case and compares only the fields that the case lists.
 */
import { parseAddress } from './addresses';

const nanjing = { provinceName: '江苏省', cityName: '南京市', areaName: '鼓楼区', address: '中山北路88号' };
const zhou = { name: '周雨', mobile: '13805170321' };

// The first four cases vary order, punctuation and labels around the same person and place. Later
// ones hold near misses: 张海南 must stay a name and 南京西路 a street, although each contains the short
// name of a region.
test.each<[string, object]>([
  ['江苏省南京市鼓楼区中山北路88号 周雨 13805170321', { ...nanjing, ...zhou, phone: '' }],
  ['周雨13805170321江苏南京鼓楼区中山北路88号', { ...nanjing, ...zhou }],
  ['138-0517-0321，南京市鼓楼区中山北路88号，周雨，025-83301234', { ...nanjing, ...zhou, phone: '025-83301234' }],
  [
    '收件人：周雨\n电话：13805170321\n地址：江苏省 南京市 鼓楼区 中山北路88号\n备注：放门口',
    { ...nanjing, ...zhou, note: '放门口' },
  ],
  [
    '张海南 上海静安区南京西路100号',
    { name: '张海南', provinceName: '上海市', cityName: '上海市', areaName: '静安区', address: '南京西路100号' },
  ],
  ['吉林省长春市朝阳区人民大街1号', { cityName: '长春市', areaName: '朝阳区', name: '', mobile: '' }],
  ['南京西路100号 周雨', { provinceName: '', cityName: '', address: '南京西路100号', name: '周雨' }],
])('%j is understood', (text, parsed) => {
  expect(parseAddress(text)).toMatchObject(parsed);
});
