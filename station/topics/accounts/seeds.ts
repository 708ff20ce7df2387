/*
 * Defines the practice accounts and puts them into a data set. Each entry becomes a station, with
 * whatever `createStation` books and announces, and an owner's login with the shared password; one
 * team member follows. The entries also feed the printed account list, and each stands for a
 * different state at sign-in.
 */
import type { Platform } from '@/station/plumbing/platform';
import type { PracticeAccount } from '@/station/plumbing/scenarios';
import { ownEdition } from '@/station/plumbing/layout';
import { addLogin } from './logins';
import { createStation } from './stations';

/** The same in every data set. */
export const practicePassword = 'abc123456';

const verified = { userCradNo: '330106198906152417', userRealName: '陈晓明' };

/** Every station's name begins with it. */
export const brand = ownEdition.name;

/**
 * Fields left out take the defaults of the table `station`. So the newcomer has no identity number
 * and counts as unverified, and the applicant's `toPage` makes a sign-in return that page instead
 * of a session.
 */
export const practiceAccounts: PracticeAccount[] = [
  {
    id: 1001,
    userName: 'station1',
    what: '已认证的驿站',
    inEnglish: 'a verified station: start with this one',
    station: {
      userMobile: '13800010001',
      stationName: `${brand}幸福里店`,
      stationType: '2',
      ...verified,
      userPhone: '0571-86001001',
      storeTime: '08:00-21:30',
      provinceId: '330000',
      provinceName: '浙江省',
      cityId: '330100',
      cityName: '杭州市',
      areaId: '330106',
      areaName: '西湖区',
      address: '文三路138号幸福里小区南门',
      lat: '30.2796',
      lng: '120.1268',
    },
  },
  {
    id: 1002,
    userName: 'station2',
    what: '另一家驿站',
    inEnglish: 'another station',
    station: {
      userMobile: '13800010002',
      stationName: `${brand}望江苑店`,
      stationType: '4',
      userCradNo: '510104199203086628',
      userRealName: '罗思雨',
      userPhone: '028-85001002',
      storeTime: '09:00-21:00',
      provinceId: '510000',
      provinceName: '四川省',
      cityId: '510100',
      cityName: '成都市',
      areaId: '510107',
      areaName: '武侯区',
      address: '望江路29号望江苑1栋商铺',
      lat: '30.6341',
      lng: '104.0868',
    },
  },
  {
    id: 1003,
    userName: 'newcomer',
    what: '尚未实名认证',
    inEnglish: 'has yet to verify the real name',
    station: { userMobile: '13800010003', stationName: `${brand}东湖花园店`, address: '东湖路66号' },
  },
  {
    id: 1004,
    userName: 'newphone',
    what: '首次登录须验证短信',
    inEnglish: 'needs an SMS code at the first sign-in',
    needsVerification: 1,
    station: { userMobile: '13800010004', stationName: `${brand}学府路店`, ...verified, address: '学府路5号' },
  },
  {
    id: 1005,
    userName: 'applicant',
    what: '入驻资料审核中，不能登录',
    inEnglish: "is under review and can't sign in",
    station: {
      userMobile: '13800010005',
      stationName: `${brand}滨河路店`,
      toPage: 'firstAudit',
      toPageMessage: '您的入驻资料正在审核中，请耐心等待',
    },
  },
];

/**
 * Serves both as the place of the login and as the options for `addLogin`. The station must be
 * among the practice accounts, or the login finds no station to join.
 */
const member = { stationId: 1001, subName: '01' };

/**
 * The member's line spells out the mobile number of station1 and the member's `subName`, so it has
 * to change along with them.
 */
export const accountList = ({ registry }: Platform) =>
  [
    `  Accounts (the password is always ${practicePassword})`,
    ...registry.accounts.map(({ userName, inEnglish }) => `    ${userName.padEnd(16)}${inEnglish}`),
    `    ${'13800010001-01'.padEnd(16)}a team member of station1: use the team sign-in, below the sign-in button`,
  ].join('\n');

export function addAccounts(platform: Platform) {
  for (const { id, userName, station, needsVerification } of platform.registry.accounts) {
    // The id is given rather than assigned, so that the member below and other code can refer to a
    // station by a fixed number.
    createStation(platform, { id, userName, ...station });
    // Where `needsVerification` is missing, `addLogin` falls back to 0.
    addLogin(platform, id, practicePassword, { needsVerification });
  }
  // Comes after the owners, because `loginsOf` sorts by id and is to list the owner first.
  addLogin(platform, member.stationId, practicePassword, member);
}
