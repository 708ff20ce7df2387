import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { usePageFocus } from '@/app/navigation/hooks';
import { useActions, useAppSelector } from '@/app/store/hooks';
import type { PhotoInputGoodsSettingData } from '@/app/store/settingRecords';
import { iosBottom } from '@/common/base/screen';
import { ThemeColors } from '@/common/base/theme';
import { Spacer } from '@/common/components/rows/lines';
import { NavBackButton, NavBar } from '@/common/components/page/NavBar';
import { ThemeSwitch } from '@/common/components/inputs/ThemeSwitch';
import { UserInfoUtils } from '@/native/modules';
import { SettingRow } from '@/common/components/rows/SettingRow';
import { setPhotoInputGoodsSettingData } from '@/business/domain/setting/deviceSettings';

/** Each switch is shown while all above it are on. */
const rows: { name: keyof PhotoInputGoodsSettingData; title: string; subTitle: string }[] = [
  { name: 'photoInput', title: '入库拍照', subTitle: '开启后，扫单号自动拍照' },
  {
    name: 'localSave',
    title: '照片本地存储',
    subTitle: '开启后拍照入库底单上传后同时自动保存,Iphone保存相册，android手机文件管理-zvk_app-in_good',
  },
  { name: 'localFailSave', title: '仅保存上传失败的照片', subTitle: '开启后拍照入库底单上传失败的照片被保存' },
];

/** Photos of the labels, taken while parcels are scanned in. */
export default function PhotographInputGoodsSettingPage() {
  const userId = useAppSelector(({ user }) => user.userInfo.userId) ?? '';
  const stored = useAppSelector(({ setting }) => setting.photoInputGoodsSettingData);
  const [flags, setFlags] = useState(stored);
  const { saveTo } = useActions({ saveTo: setPhotoInputGoodsSettingData });
  usePageFocus({ componentWillDisappear: () => void saveTo(userId, flags) });

  const change = (name: keyof PhotoInputGoodsSettingData, isOn: boolean) => {
    setFlags({ ...flags, [name]: isOn });
    if (name === 'photoInput') UserInfoUtils.setInputGoodsImage(isOn ? 'open' : 'close');
  };
  const firstOff = rows.findIndex(({ name }) => !flags[name]);
  const shown = firstOff < 0 ? rows : rows.slice(0, firstOff + 1);
  return (
    <View style={styles.page}>
      <NavBar title="拍照入库设置" left={<NavBackButton />} />
      <ScrollView contentContainerStyle={styles.content}>
        <Spacer />
        {shown.map(({ name, title, subTitle }, index) => (
          <SettingRow
            key={name}
            title={title}
            subTitle={subTitle}
            right={
              <ThemeSwitch value={flags[name]} onValueChange={isOn => change(name, isOn)} accessibilityLabel={title} />
            }
            isLast={index === shown.length - 1}
          />
        ))}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: ThemeColors.defaultBackgroundColor },
  content: { paddingBottom: 20 + iosBottom },
});
