/*
 * Measures what one dispatch costs on a store filled with hundreds of companies and shelves, once
 * with the app's snapshot keeper subscribed and once with a subscriber that serialises the whole
 * state on each notification. Both variants run the same loop in Hermes on a fresh store, one
 * after the other, so neither takes time from the other. The two averages come back through
 * `report` and become one result row.
 */
import { runInHermes } from '../hermes.mjs';

export default async function dispatch() {
  // Each round dispatches three times and then yields with a zero timeout, so work that a
  // subscriber puts off until then still falls inside the measured time. The total is divided by
  // 300 rounds and by 3: 450 ms in all gives 0.5 ms a dispatch. The script is itself a template
  // literal, so it joins strings with `+`; a placeholder would be filled in here, before Hermes
  // sees it.
  const { ours, other } = await runInHermes(`
    import { withoutSecrets } from './app/storage/secretRecord';
    import { rootReducer } from './app/store/slices';
    import { createStoreWithDevTool } from './app/store/store';
    import { finishLoading, startLoading } from './app/store/loadingSlice';
    import { keepSnapshots } from './shell/stateSnapshot';

    const many = (count, make) => Array.from({ length: count }, (_, index) => make(index));
    const company = id => ({ companyId: String(id), companyName: '快递公司' + id, acPinyin: 'kuaidi' + id, kdPinyin: 'kd' + id, companyRule: '^KD' + id + '[0-9]{10,13}$' });
    const shelves = Object.fromEntries(many(300, index => [(index % 60) + '-' + Math.floor(index / 60), String(1000 + index)]));

    function fullStore() {
      const store = createStoreWithDevTool(rootReducer);
      store.dispatch([
        { type: 'user/userInfo', payload: { userId: 1001, userName: '驿站', userPwd: 'digest', token: 'token', url: 'a,b,c', address: '文三路 1 号' } },
        { type: 'express/expressCompany', payload: many(8, group => ({ groupName: 'G' + group, companys: many(25, index => company(group * 25 + index)) })) },
        { type: 'express/expressCompanyList', payload: many(200, company) },
        { type: 'express/selectCompanyList', payload: many(30, company) },
        { type: 'shelf/shelvesMax', payload: { goodShelvesSerialMap: shelves, goodShelvesDateSerialMap: shelves } },
      ]);
      return store;
    }

    const rounds = 300;
    async function time(keep) {
      const store = fullStore();
      keep(store);
      await new Promise(resolve => setTimeout(resolve, 0));
      const start = Date.now();
      for (let round = 0; round < rounds; round++) {
        store.dispatch(startLoading());
        store.dispatch({ type: 'setting/rkSettingData', payload: { parcelEncodeType: '2', printLabel: '1', noShowCharacter: false, round } });
        store.dispatch(finishLoading());
        await new Promise(resolve => setTimeout(resolve, 0));
      }
      return (Date.now() - start) / rounds / 3;
    }

    const wholeStateEachTime = store => store.subscribe(() => JSON.stringify(withoutSecrets(store.getState())));
    time(keepSnapshots).then(ours => time(wholeStateEachTime).then(other => report({ ours, other })));
  `);
  return [
    {
      figure: 'a dispatch with a full store, snapshots included (Hermes)',
      ours,
      other,
      beside: 'whole state written each time',
      isGood: ours < 1,
      goal: 'under 1 ms',
    },
  ];
}
