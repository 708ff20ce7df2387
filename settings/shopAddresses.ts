/** Where the pages about the shop lead. These values are those of a practice station at `origin`. */
export const shopAddresses = (origin: string) => ({
  /** An outside shop's sign-in page, which leads on into WeChat. */
  materialsShop: `${origin}/m/wx-auth/index.html?url=${encodeURIComponent('weixin://dl/business/?t=practice')}&paramId=1`,
  /** Scheme and host of the page on which customers claim coupons. */
  couponClaimService: origin,
  /** The folder of the coupon poster's background, ending in "/". */
  imageHost: `${origin}/topics/coupons/files/`,
  adPictures: {
    fullScreen: `${origin}/topics/adIncome/files/fullScreen.png`,
    reward: `${origin}/topics/adIncome/files/reward.png`,
  },
  /** What the shop code holds when the server gives none. */
  officialAccountLink: `${origin}/officialAccount`,
  appDownloads: {
    appStore: `${origin}/appStore`,
    androidPackage: 'org.example.station',
    courierApp: `${origin}/courierApp`,
  },
  multiStoreAddress: `${origin}/multiStore`,
});
