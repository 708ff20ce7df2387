/*
 * Lists the express companies by group, and ends either with one company handed to
 * `selectCallBack` or with a device event that stands for all of them. The groups come from the
 * store and are requested if it holds none yet, so a later visit can show them without a new
 * request. Both ways out pass through one `finish`, which tells the result and then closes the
 * page. For the type "ruku" a switch stands above the list, and it saves its setting without
 * closing the page.
 */
import { StyleSheet, Text, TouchableOpacity } from 'react-native';
import { SwitchRow } from '@/common/components/rows/SwitchRow';
import { useLoad } from '@/app/hooks/useLoad';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useClosePage } from '@/app/navigation/useClosePage';
import type { ExpressCompany } from '@/app/store/companyRecords';
import { useActions, useAppSelector, useStationId } from '@/app/store/hooks';
import { ThemeColors } from '@/common/base/theme';
import { CourierBadge } from '@/common/components/media/CourierBadge';
import { HorizontalLine } from '@/common/components/rows/lines';
import { NavRightButton } from '@/common/components/page/NavBar';
import { Page } from '@/common/components/page/Page';
import { PagedSectionList, SectionSeparatorComponent } from '@/common/components/lists/PagedSectionList';
import { emitDeviceEvent } from '@/native/events';
import { queryDeliveryCompanyGroupAction } from '@/business/domain/company/companyStore';
import { getBrandLogo } from '@/business/domain/companyLogo';
import { saveDeviceSettingsAction } from '@/business/domain/setting/deviceSettings';

interface ExpressCompanyParams {
  selectCallBack: (company: ExpressCompany) => void;
  /** "ruku": also offers to recognise companies by their waybills. */
  type?: string;
}

/** All express companies that the server knows. Pages open it to have one chosen, or hear "getAllData" for all of them. */
export default function ExpressCompanyPage({ selectCallBack, type }: ExpressCompanyParams) {
  // This may hold something other than an array, in which case the list below gets an empty one.
  const groups = useAppSelector(({ express }) => express.expressCompany);
  const close = useClosePage();
  const { loadTo } = useActions({ loadTo: queryDeliveryCompanyGroupAction });
  // `Object.keys` counts the entries of an object or an array alike: with 0 the request runs, with
  // 2 groups the count is truthy and nothing is requested.
  useLoad(async () => Object.keys(groups).length || loadTo({}));
  // The rows and the header button share this one submit. Two quick taps must tell and close once,
  // which the page's test checks.
  const finish = useSubmit((tell: () => void) => {
    // Telling comes before closing, so a callback that throws leaves the page open.
    tell();
    close();
    return 'done';
  });
  return (
    <Page
      title="选择快递公司"

      right={<NavRightButton title="全部" onPress={() => finish(() => emitDeviceEvent('getAllData'))} />}
      ground="white"
      hasBottomInset
    >
      {type === 'ruku' && <RecognitionRow />}
      <HorizontalLine />
      <PagedSectionList
        dataSource={Array.isArray(groups) ? groups : []}
        page="1"
        resolve
        disablePullToRefresh
        SectionSeparatorComponent={SectionSeparatorComponent}
        renderHeader={({ section }) => <Text style={styles.group}>{section.groupName}</Text>}
        renderRow={({ item }) => (
          <TouchableOpacity
            style={styles.row}
            onPress={() => finish(() => selectCallBack(item))}
            accessibilityRole="button"
          >
            <CourierBadge company={getBrandLogo(item.acPinyin)} />
            <Text style={styles.name}>{item.companyName}</Text>
            <HorizontalLine bottom={0} left={47} right={0} />
          </TouchableOpacity>
        )}
      />
    </Page>
  );
}

function RecognitionRow() {
  const userId = useStationId();
  // "1" alone counts as on; "2" or a missing value shows the switch as off.
  const isOn = useAppSelector(({ setting }) => setting.rkSettingData.autoObtainCompany === '1');
  const { saveTo } = useActions({ saveTo: saveDeviceSettingsAction });
  // The setting is kept as text: switching on saves "1", switching off saves "2" and not "0".
  const change = useSubmit((value: boolean) => saveTo(userId, { autoObtainCompany: value ? '1' : '2' }));
  return <SwitchRow title="快递公司自动识别" isOn={isOn} onChange={change} isLast />;
}

const styles = StyleSheet.create({
  group: {
    paddingHorizontal: 10,
    fontSize: 13,
    lineHeight: 30,
    color: ThemeColors.contentColor,
    backgroundColor: ThemeColors.defaultBackgroundColor,
  },
  row: { height: 49, flexDirection: 'row', alignItems: 'center', gap: 10, paddingHorizontal: 10 },
  name: { fontSize: 15, lineHeight: 22, color: ThemeColors.titleColor },
});
