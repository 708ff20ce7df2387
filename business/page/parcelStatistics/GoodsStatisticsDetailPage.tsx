/*
 * Lists parcels for a range of days, narrowed by search text, parcel state, notice state and
 * company. The choices live in this component and form the query on each render; choosing an
 * option or a company, or submitting the text, then calls `records.load`. One option list at most
 * is open, over the parcels. The notice state counts only together with the waiting parcels, so
 * the two choices are kept in step.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ExpressCompany } from '@/app/store/companyRecords';
import { Toast } from '@/common/base/toast';
import { Page } from '@/common/components/page/Page';
import { FilterButton } from '@/common/components/pickers/FilterButton';
import { useDateRange } from '@/common/components/pickers/useDateRange';
import { ArrivedList, noParcelsFound } from '@/business/components/parcel/ArrivedList';
import { asSent, recentDays } from '@/business/components/parcel/dayRanges';
import { FilterLine } from '@/business/components/parcel/FilterLine';
import { useCompanyChoice } from '@/business/components/parcel/listChoices';
import { useFetchParcels } from '@/business/components/parcel/useFetchParcels';
import { useParcelRecords } from '@/business/components/parcel/useParcelRecords';
import { parcelStatus } from '@/business/domain/codes';
import { getParcelStatus } from '@/business/domain/statusNames';
import { OptionList, type Option } from './OptionList';
import { SearchBand } from './SearchBand';

/**
 * Also compared with the chosen value to tell whether the notice filter applies, so the option and
 * these checks have to share this constant.
 */
const waiting = '0,2,5';

/**
 * The keys are the kinds of filter and must match the fields of `chosen`, which are looked up by
 * the same name.
 */
const options = {
  parcel: [
    { name: '全部', value: '' },
    { name: '已到站', value: waiting },
    { name: '已提货', value: '1' },
    { name: '异常件', value: '4,6' },
  ],
  notice: [
    { name: '全部', value: '' },
    { name: '已通知', value: '0' },
    { name: '通知中', value: '2' },
    { name: '通知失败', value: '5' },
  ],
} satisfies Record<string, Option[]>;

type Kind = keyof typeof options;

const { arrive, noticeing, noticefail, unusual, rejectPickup } = parcelStatus;
/** States that go by the name of another here. */
const shownAs: Record<number, number> = { [noticeing]: arrive, [noticefail]: arrive, [rejectPickup]: unusual };
/**
 * A missing status counts as arrived, and one without an entry in `shownAs` keeps its own name. A
 * parcel with `noticefail` is thus shown under the name of `arrive`.
 */
const statusNameOf = (status: number = arrive) => getParcelStatus(shownAs[status] ?? status).name;

/** The parcels behind the statistics, in any state. */
export default function GoodsStatisticsDetailPage() {
  const [chosen, setChosen] = useState({ parcel: '', notice: '' });
  // The kind whose options are open, or undefined while none are.
  const [shown, setShown] = useState<Kind>();
  const [combineNo, setCombineNo] = useState('');
  const [selectCompany, setCompany] = useState<ExpressCompany>();
  const days = useDateRange(() => recentDays(1), asSent);
  // Choices with an empty value are left out of the query altogether. With parcel state "1" and no
  // company, only `combinedNo` and `parcelStatus` are sent along.
  const records = useParcelRecords({
    fetchParcels: useFetchParcels(),
    pageSize: 20,
    days,
    query: {
      combinedNo: combineNo,
      ...(chosen.parcel && { parcelStatus: chosen.parcel }),
      ...(selectCompany && { companyId: selectCompany.companyId }),
      ...(chosen.notice && { noticeStatus: chosen.notice }),
    },
  });
  // The load is called before the chosen company has been rendered, so the records have to work
  // with the query of the render that follows.
  const openCompanies = useCompanyChoice(company => {
    setCompany(company);
    records.load();
  });
  // Undefined before the first reply. The title leaves the number out then, and for a count of 0
  // too.
  const count = records.reply?.count;

  const close = () => setShown(undefined);
  // Leaving the waiting state resets the notice choice, which would otherwise go on narrowing the
  // list unseen. From parcel "0,2,5" with notice "5", choosing parcel "1" leaves just the parcel
  // state in the query.
  const choose = (kind: Kind, value: string) => {
    const next = { ...chosen, [kind]: value };
    setChosen(next.parcel === waiting ? next : { ...next, notice: '' });
    close();
    records.load();
  };
  // Outside the waiting state the tap opens nothing: it closes a list that may be open and tells
  // why.
  const openNotices = () => {
    if (chosen.parcel === waiting) return setShown('notice');
    close();
    Toast.showShortBottom('通知状态仅在已到站时可用~');
  };
  // The button takes the name of the chosen option and lights up. Options with an empty value are
  // passed over, so they leave the general title: "4,6" gives "异常件", while no choice gives
  // `title`.
  const buttonOf = (kind: Kind, title: string) => {
    const name = options[kind].find(({ value }) => value && value === chosen[kind])?.name;
    return { title: name ?? title, isOn: name !== undefined, isEven: true };
  };

  return (
    <Page title={count ? `包裹统计(${count}件)` : '包裹统计'}>
      <SearchBand
        {...days}
        field={{ value: combineNo, onChangeText: setCombineNo, onFocus: close, onSubmitEditing: records.load }}
      />
      <FilterLine>
        <FilterButton {...buttonOf('parcel', '包裹状态')} onPress={() => setShown('parcel')} />
        <FilterButton {...buttonOf('notice', '通知状态')} onPress={openNotices} />
        <FilterButton
          title={selectCompany?.companyName ?? '快递公司'}
          isOn={Boolean(selectCompany)}
          isEven
          onPress={() => {
            close();
            openCompanies();
          }}
        />
      </FilterLine>
      <View style={styles.body}>
        <ArrivedList
          records={records.source}
          emptyTitle={noParcelsFound}
          rowProps={parcel => ({ parcelStatusName: statusNameOf(parcel.parcelStatus) })}
        />
        {shown && (
          <OptionList
            options={options[shown]}
            chosen={chosen[shown]}
            onChoose={value => choose(shown, value)}
            onClose={close}
          />
        )}
      </View>
    </Page>
  );
}

const styles = StyleSheet.create({ body: { flex: 1 } });
