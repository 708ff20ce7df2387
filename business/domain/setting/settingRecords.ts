import { omitBy } from 'es-toolkit/object';
import type { NoticeSetData, OrderSetData, RkSettingData, SettingData } from '@/app/store/settingRecords';
import type { RootState } from '@/app/store/slices';

type Records = RootState['setting'];

/** @public */
export const setSettingData = (payload: SettingData = {}) => ({ type: 'setting/settingData', payload });
/** @public */
export const setNoticeSetData = (payload: NoticeSetData = {}) => ({ type: 'setting/noticeSetData', payload });
/** @public */
export const setOrderSetData = (payload: OrderSetData = {}) => ({ type: 'setting/orderSetData', payload });

type Change<Name extends keyof Records> = (record: Records[Name]) => Partial<Records[Name]>;

const changed = <Name extends keyof Records>(name: Name, record: Records[Name], fields: Partial<Records[Name]>) => ({
  type: `setting/${name}`,
  payload: Object.assign({}, record, fields),
});

/** How many changes there have been, and which was the last of each field. */
let changes = 0;
const lastChanges = new Map<string, number>();

/** Changes fields of one record of settings, on top of what it holds when the change is dispatched. */
export const changeSetting =
  <Name extends keyof Records>(name: Name, change: Change<Name>) =>
  ({ setting }: RootState) => {
    const fields = change(setting[name]);
    changes++;
    for (const field of Object.keys(fields)) lastChanges.set(`${name}/${field}`, changes);
    return changed(name, setting[name], fields);
  };

/**
 * To be called when settings are asked for. Puts what was read into a record, but for the fields that were changed
 * meanwhile: there the answer is older than what the user chose.
 */
export function startReading() {
  const asked = changes;
  return <Name extends keyof Records>(name: Name, change: Change<Name>) =>
    ({ setting }: RootState) => {
      const isOutdated = (_: unknown, field: PropertyKey) => (lastChanges.get(`${name}/${String(field)}`) ?? 0) > asked;
      const fields = omitBy(change(setting[name]), isOutdated) as Partial<Records[Name]>;
      return changed(name, setting[name], fields);
    };
}

export const setRkSettingData = (fields: RkSettingData) => changeSetting('rkSettingData', () => fields);
