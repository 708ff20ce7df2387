import type { Seed, Seeds } from '@/station/plumbing/scenarios';
import { daysAgo } from '@/station/plumbing/time';
import { bind, setBrand } from './accounts';

const accounts = [
  { expId: 7001, cooperationCode: '582016', expName: '马志强', expMobile: '13758120466', siteName: '西湖文三共配仓' },
  { expId: 7002, cooperationCode: '739254', expName: '许文斌', expMobile: '15968830172', siteName: '城西古荡共配中心' },
  { expId: 7003, cooperationCode: '164837', expName: '唐海燕', expMobile: '18605719358', siteName: '西湖文三共配仓' },
  { expId: 7004, cooperationCode: '905471', expName: '邓立新', expMobile: '13980074521', siteName: '武侯望江共配仓' },
];

/** By account, what it does for which company. */
const work: Record<number, Record<number, number>> = { 7001: { 1: 1, 2: 1, 3: 2 }, 7002: { 4: 2, 6: 0, 190: 1 } };

const failures = [
  '快递员账号登录已过期',
  '运单没有上一站的发件记录',
  '快递公司接口超时',
  '该运单不属于本共配仓的派送范围',
];

const takesPart = ({ dataSet, account }: Seed) => dataSet === 'demo' && account.userName === 'station1';

export const seeds: Seeds = {
  platform({ db }) {
    for (const account of accounts) db.insert('coMatchAccount', account);
  },
  station(seed) {
    if (!takesPart(seed)) return;
    for (const [expId, brands] of Object.entries(work)) {
      bind(seed.db, Number(expId), seed.stationId, daysAgo(seed.random.between(40, 90)));
      for (const [companyId, type] of Object.entries(brands)) setBrand(seed.db, Number(expId), Number(companyId), type);
    }
  },
  afterwards(seed) {
    if (!takesPart(seed)) return;
    const failed = seed.db.all<{ id: number }>(
      'SELECT id FROM coMatchRecord WHERE id % 7 = 0 ORDER BY id DESC LIMIT 64',
    );
    for (const { id } of failed) seed.db.update('coMatchRecord', id, { failure: seed.random.pick(failures) });
  },
};
