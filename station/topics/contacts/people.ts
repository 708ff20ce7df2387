import { companies, type Company } from '@/station/topics/brands/catalogue';
import type { Random } from '@/station/plumbing/random';

const surnames = [
  ...'王李张刘陈杨黄赵吴周徐孙马朱胡郭何林高罗郑梁谢宋唐许韩冯邓曹彭曾肖田董袁潘蔡蒋余于杜叶程苏魏吕丁任沈姚卢姜崔钟谭陆汪范金石廖贾夏韦付方白邹孟熊秦邱江尹薛闫段雷侯龙史陶黎贺顾毛郝龚邵万钱严',
];
const given = [
  ...'伟芳娜敏静丽强磊军洋勇艳杰娟涛明超霞平刚桂英华玉兰梅红建国文斌辉宇晨阳佳欣怡子涵梓萱浩然思雨雪婷婷慧颖雅琴俊峰海燕志远晓东立新春燕秋菊冬梅诗琪梦瑶家豪天宇紫萱一诺若曦景行知夏',
];
const mobileStarts = [
  '130',
  '131',
  '135',
  '136',
  '137',
  '138',
  '139',
  '150',
  '151',
  '152',
  '157',
  '158',
  '159',
  '176',
  '177',
  '180',
  '182',
  '185',
  '186',
  '187',
  '188',
  '189',
  '198',
  '199',
];
const estates = [
  '幸福里小区',
  '翠苑三区',
  '文华苑',
  '学府花园',
  '金地名邸',
  '丰潭公寓',
  '湖滨新村',
  '香樟雅苑',
  '星洲花园',
  '桂花城',
];

export const personName = (random: Random) =>
  random.pick(surnames) + random.pick(given) + (random.chance(0.72) ? random.pick(given) : '');

export const mobileNumber = (random: Random) => random.pick(mobileStarts) + random.digits(8);

export const homeAddress = (random: Random) =>
  `${random.pick(estates)}${random.between(1, 28)}幢${random.between(1, 4)}单元${random.between(1, 18)}0${random.between(1, 4)}室`;

export const usualCompany = (random: Random) => random.weighted(companies, ({ share }) => share);

export const waybill = (random: Random, { codeStart, codeDigits }: Company) => codeStart + random.digits(codeDigits);
