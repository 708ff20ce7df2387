import type { Topic } from '@/station/plumbing/topic';
import { companies } from './catalogue';
import { expressApi, userExpressCooperationApi } from './expressApi';
import { tables } from './tables';

/** The express companies, and which of them a station works with. */
export const brands: Topic = {
  tables,
  operations: [expressApi, userExpressCooperationApi],
  seeds: {
    station({ db, stationId, size, random }) {
      if (!size) return;
      for (const { companyId, noDocking } of companies.filter(({ share }) => share > 0))
        db.insert('brand', { stationId, companyId, status: noDocking ? '99' : random.chance(0.8) ? '1' : '0' });
    },
  },
  console: { title: '快递品牌' },
};
