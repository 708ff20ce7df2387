/*
 * Answers the app's questions about express companies and lets a station manage its brands. Names
 * and number rules come from the catalogue, while the brand table holds which companies a station
 * works with and their docking states. Adding and removing take lists that sentCompanies checks
 * before anything is written. Opening and closing a docking go through setDocking, as on the
 * agreement page.
 */
import type { CompanyCouriers, CooperationBrand } from '@/business/domain/types/cooperation';
import { companies, companyGroups, findCompany, listedCompany, recogniseCompany } from './catalogue';
import type { Call } from '@/station/plumbing/call';
import { couriersOf } from '@/station/topics/couriers/couriers';
import { Refusal } from '@/station/plumbing/refusal';
import { brandState, dockingState, setDocking } from './docking';

interface Brand {
  companyId: number;
  status: string;
}

const ownBrands = ({ db, stationId }: Call) =>
  db.all<Brand>('SELECT companyId, status FROM brand WHERE stationId = ? ORDER BY companyId', stationId);

const named = (companyId: number) => ({ expressId: companyId, expressName: findCompany(companyId)?.companyName ?? '' });

/**
 * One unknown id refuses the whole list, so a partly valid list changes nothing. The last filter
 * drops nothing at run time; it takes undefined out of the type.
 */
function sentCompanies(call: Call) {
  const found = call.records('expressList').map(express => findCompany(express.number('expressId')));
  if (!found.length || found.includes(undefined)) throw new Refusal('请选择快递品牌');
  return found.filter(company => company !== undefined);
}

export const expressApi = {
  'expressApi/queryDeliveryCompanyGroup.do': companyGroups,
  'expressApi/queryDeliveryCompany.do': () => companies.map(listedCompany),

  'expressApi/getExpressFromMailNo.do': (call: Call) => ({
    pinyin: recogniseCompany(call.text('mailNo').trim())?.kdPinyin ?? '',
  }),

  'expressApi/getCooperationCourier.do': (call: Call): CompanyCouriers => couriersOf(call, call.number('companyId')),
};

export const userExpressCooperationApi = {
  'userExpressCooperationApi/getExpressList.do': (call: Call) =>
    ownBrands(call).map(({ companyId }) => named(companyId)),

  'userExpressCooperationApi/queryAlreadyCooperation.do': (call: Call): CooperationBrand[] =>
    ownBrands(call).map(({ companyId, status }) => ({ ...named(companyId), status })),

  'userExpressCooperationApi/queryAddCooperation.do'(call: Call): CooperationBrand[] {
    const own = new Set(ownBrands(call).map(({ companyId }) => companyId));
    // Lists the whole catalogue: isCheck is 1 for brands that the station has and 0 for the
    // others, isJoin is '0' for companies that offer no docking.
    return companies.map(({ companyId, noDocking: isClosed }) => ({
      ...named(companyId),
      isCheck: Number(own.has(companyId)),
      isJoin: isClosed ? '0' : '1',
    }));
  },

  'userExpressCooperationApi/add.do'(call: Call) {
    const isJoin = call.number('isJoin');
    for (const { companyId, noDocking } of sentCompanies(call)) {
      // One change means that the brand was removed while the platform had it closed. The note is
      // used up here, and the new brand row carries the 3 from then on.
      const { changes: wasClosed } = call.db.run(
        'DELETE FROM removedWhileClosed WHERE stationId = ? AND companyId = ?',
        call.stationId,
        companyId,
      );
      const usualState = noDocking ? dockingState.notOffered : dockingState.notDocked;
      // OR IGNORE leaves a brand that the station already has untouched, so adding it again
      // doesn't reset its docking or its empCode.
      call.db.run(
        'INSERT OR IGNORE INTO brand (stationId, companyId, isJoin, status) VALUES (?, ?, ?, ?)',
        call.stationId,
        companyId,
        isJoin,
        wasClosed ? dockingState.closedByPlatform : usualState,
      );
    }
  },

  'userExpressCooperationApi/remove.do'(call: Call) {
    const { db, stationId } = call;
    for (const { companyId } of sentCompanies(call)) {
      // Has to come before the delete, which takes the state with it. A second note for the same
      // brand can't arise, because adding the brand clears the first.
      if (brandState(db, stationId, companyId) === dockingState.closedByPlatform)
        db.insert('removedWhileClosed', { stationId, companyId });
      db.run('DELETE FROM brand WHERE stationId = ? AND companyId = ?', stationId, companyId);
    }
  },

  /** Opens (1) or closes (4) the docking with a brand. */
  'userExpressCooperationApi/operatorRegisterExpress.do'(call: Call) {
    // Just 1 and 4 can be asked for. setDocking then refuses them if the platform has closed the
    // docking or none is offered, and brand 194 needs a mobile number as empCode to open.
    const status = call.choice('status', dockingState.docked, dockingState.closedByStation);
    setDocking(call.db, call.stationId, call.number('expressId'), status, call.text('empCode'));
  },
};
