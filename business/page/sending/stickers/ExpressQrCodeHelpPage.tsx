/*
 * Shows a fixed guide to sending parcels with printed stickers. Each step is a list of lines: the
 * first is its heading and key, the second has the normal text style, and the lines from the third
 * on fall back to the small one.
 */
import { Text, View } from 'react-native';
import { appNameTitle } from '@/common/base/theme';
import { ScrollPage } from '@/common/components/page/Page';
import { look } from '../parts/look';

/**
 * The strings serve as React keys, so no two headings may be alike, nor two lines within a step.
 */
const steps = [
  ['第一步：门店打印寄件贴纸。', '打印贴纸后，把“客户联”交给客户，把"包裹联"贴在包裹上。'],
  ['第二步：客户扫码下单。', '客户通过扫“客户联”上的二维码，填写寄件信息并提交订单。'],
  [
    '第三步：门店扫码确认订单、打印、收款。',
    `门店打开${appNameTitle()}APP首页右上角的扫一扫：`,
    '1）扫一扫：识别单个寄件订单，打开订单详情页操作打印、收款等操作。',
    '2）即扫即打：扫码识别后自动打印，提升寄件效率。',
  ],
  ['第四步：客户扫码查件。', '客户可通过扫“客户联”上的二维码，查询物流详情。'],
];

export default function ExpressQrCodeHelpPage() {
  return (
    <ScrollPage title="帮助">
      {steps.map(lines => (
        <View key={lines[0]} style={look.block}>
          {lines.map((line, place) => (
            <Text key={line} style={[look.strong, look.value][place] ?? look.small}>
              {line}
            </Text>
          ))}
        </View>
      ))}
    </ScrollPage>
  );
}
