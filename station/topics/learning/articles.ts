/** The first stands for the recommendations. Each has a colour for the covers of its articles. */
export const categories = [
  { cateId: 1, cateName: '推荐', colour: '' },
  { cateId: 2, cateName: '入库', colour: '#1F4E9E' },
  { cateId: 3, cateName: '出库', colour: '#0B7A43' },
  { cateId: 4, cateName: '通知', colour: '#6A3FA0' },
  { cateId: 5, cateName: '寄件', colour: '#B5480B' },
  { cateId: 6, cateName: '设备', colour: '#2F4858' },
  { cateId: 7, cateName: '经营', colour: '#A8124F' },
];

/**
 * A guide as written below, before it gets its id.
 */
interface Article {
  /**
   * A cateId from categories, 2 or higher. No article carries the 1 of the recommendations; those
   * are chosen by recommendedAs.
   */
  cateId: number;
  /** The drawing on its cover, and the name of the cover's file. */
  cover: string;
  /**
   * Put into the article page as HTML without escaping, like subIntro and steps, so keep < and &
   * out of it.
   */
  title: string;
  /**
   * Where it is missing, the lists and the page use an empty text.
   */
  subIntro?: string;
  /**
   * Puts the article into one of the two lists of recommendations; without it the article is
   * listed under its category alone.
   */
  recommendedAs?: 'video' | 'article';
  /**
   * In reading order, as the page numbers them.
   */
  steps: string[];
}

/**
 * The order counts: an article's place here becomes its id and, through that, its date. A new one
 * belongs at the end, because inserting it earlier would shift the ids and dates of those behind
 * it, and old links would open another article.
 */
const written: Article[] = [
  {
    cateId: 2,
    cover: 'batchInput',
    title: '三分钟学会批量入库',
    subIntro: '连续扫描，一次提交',
    recommendedAs: 'video',
    steps: [
      '在首页点“批量入库”，先选好货架。',
      '连续扫描面单，听到提示音再扫下一件。',
      '核对列表后提交，收件人随即收到通知。',
    ],
  },
  {
    cateId: 2,
    cover: 'inputIntercept',
    title: '到付件、拦截件不再漏看',
    subIntro: '扫到名单里的运单就有语音提醒',
    recommendedAs: 'article',
    steps: ['把运单号加入入库拦截名单，并选择标签。', '在入库设置中打开“提示拦截件”。', '听到提醒后，把包裹单独放置。'],
  },
  {
    cateId: 3,
    cover: 'out',
    title: '高峰期怎样快速出库',
    subIntro: '报手机尾号，一次取走全部包裹',
    recommendedAs: 'video',
    steps: ['请客户报手机号后四位或取件码。', '按货架号取出列表中的包裹。', '勾选后点“确认出库”。'],
  },
  {
    cateId: 3,
    cover: 'clock',
    title: '滞留件这样处理',
    steps: [
      '在设置中为每家快递选好滞留天数。',
      '每天查看首页的滞留件，重新发送通知。',
      '长期无人领取的包裹，联系快递员退回。',
    ],
  },
  {
    cateId: 4,
    cover: 'chat',
    title: '用微信通知省下短信费',
    subIntro: '客户关注一次，以后都免费',
    recommendedAs: 'article',
    steps: [
      '在“我”页面打开店铺二维码，下载并打印。',
      '请客户取件时扫码关注。',
      '通知方式选择微信优先，未关注的客户仍会收到短信。',
    ],
  },
  {
    cateId: 4,
    cover: 'sms',
    title: '通知失败怎么办',
    subIntro: '先看原因，再重新发送',
    steps: [
      '点首页的通知失败数量，查看每件的原因。',
      '手机号有误的，在包裹详情里改正。',
      '短信余额不足的，充值后重新发送。',
    ],
  },
  {
    cateId: 5,
    cover: 'ticket',
    title: '用优惠券带来寄件客户',
    subIntro: '满减、立减，三种发放方式',
    recommendedAs: 'article',
    steps: [
      '在寄件菜单中打开“优惠券”，点“创建优惠券”。',
      '选择金额、有效期和领取方式。',
      '把海报分享到小区微信群，随时查看领取和使用数量。',
    ],
  },
  {
    cateId: 5,
    cover: 'send',
    title: '寄件前的三项检查',
    steps: ['核对寄件人的身份证件。', '当面验视物品，违禁品不予收寄。', '称重并确认运费后再打印面单。'],
  },
  {
    cateId: 6,
    cover: 'printer',
    title: '连接标签打印机',
    subIntro: '蓝牙和云打印都可以',
    recommendedAs: 'article',
    steps: ['打开打印机电源和手机蓝牙。', '在打印机列表中点选设备，等待连接成功。', '打印一张测试页，确认纸张方向。'],
  },
  {
    cateId: 7,
    cover: 'shop',
    title: '让客户一眼找到你的店',
    subIntro: '地址、定位和营业时间',
    recommendedAs: 'article',
    steps: [
      '在店铺信息中上传清晰的门头照片。',
      '拖动地图，把定位放在店门口。',
      '营业时间和联系电话改动后，下一条通知就会使用。',
    ],
  },
];

/**
 * Ids start at 1 and have no gaps: batchInput gets 1, and shop, the tenth, gets 10.
 */
export const articles = written.map((article, index) => ({ ...article, id: index + 1 }));
