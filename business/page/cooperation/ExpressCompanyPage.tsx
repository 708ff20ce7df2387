import { useEffect, useEffectEvent, useRef } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { useClosePage } from '@/app/navigation/useClosePage';
import type { ExpressCompany } from '@/app/store/companyRecords';
import { useActions, useAppSelector } from '@/app/store/hooks';
import { ThemeColors } from '@/common/base/theme';
import { CourierBadge } from '@/common/components/media/CourierBadge';
import { HorizontalLine } from '@/common/components/rows/lines';
import { NavBackButton, NavBar, NavRightButton } from '@/common/components/page/NavBar';
import { PagedSectionList, SectionSeparatorComponent } from '@/common/components/lists/PagedSectionList';
import { ThemeSwitch } from '@/common/components/inputs/ThemeSwitch';
import { emitDeviceEvent } from '@/native/events';
import { SettingRow } from '@/common/components/rows/SettingRow';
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
  const groups = useAppSelector(({ express }) => express.expressCompany);
  const close = useClosePage();
  const { loadTo } = useActions({ loadTo: queryDeliveryCompanyGroupAction });
  const loadMissing = useEffectEvent(() => {
    if (!Object.keys(groups).length) void loadTo({});
  });
  useEffect(() => loadMissing(), []);

  const isDone = useRef(false);
  const finish = (tell: () => void) => {
    if (isDone.current) return;
    isDone.current = true;
    tell();
    close();
  };
  return (
    <View style={styles.page}>
      <NavBar
        title="选择快递公司"
        left={<NavBackButton />}
        right={<NavRightButton title="全部" onPress={() => finish(() => emitDeviceEvent('getAllData'))} />}
      />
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
    </View>
  );
}

function RecognitionRow() {
  const userId = useAppSelector(({ user }) => user.userInfo.userId) ?? '';
  const isOn = useAppSelector(({ setting }) => setting.rkSettingData.autoObtainCompany === '1');
  const { saveTo } = useActions({ saveTo: saveDeviceSettingsAction });
  const title = '快递公司自动识别';
  const change = (value: boolean) => void saveTo(userId, { autoObtainCompany: value ? '1' : '2' });
  return (
    <SettingRow
      title={title}
      right={<ThemeSwitch value={isOn} onValueChange={change} accessibilityLabel={title} />}
      isLast
    />
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: 'white' },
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
