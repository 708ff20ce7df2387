// What inbound pages with and without a camera share beside the form.
import { StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/app/store/hooks';
import { ThemeColors } from '@/common/base/theme';
import { ThemeSwitch } from '@/common/components/inputs/ThemeSwitch';
import { IconButton } from '@/common/components/inputs/IconButton';
import { Spacer } from '@/common/components/rows/lines';
import { setPhotoInputGoodsSettingData } from '@/business/domain/setting/deviceSettings';
import { ContactMatchList } from './ContactMatchList';
import type { InboundEngine } from './engine/InboundEngine';
import { ScanRowList } from './ScanRowList';
import { useInboundState } from './useInboundState';

/**
 * The parts share one prop: they read the state of the same engine that their callbacks act on, so
 * the parts of one page must all be given the same instance.
 */
interface PartProps {
  engine: InboundEngine;
}

export const SettingsButton = ({ engine }: PartProps) => (
  <IconButton
    name="settings"
    label="入库设置"
    onPress={() => engine.services.pushTo('InputGoodsSettingPage', { fromType: 'batchInput' })}
  />
);

/**
 * The switch shows the stored setting, not a state of its own. A change goes to the terminal first
 * and then, for the station's user, to the store.
 */
export function PhotoSwitch({ engine }: PartProps) {
  const dispatch = useAppDispatch();
  const photos = useAppSelector(({ setting }) => setting.photoInputGoodsSettingData);
  const takePhotos = (photoInput: boolean) => {
    engine.services.terminal.takePhotos(photoInput);
    // The action gets the whole record, so the other fields of `photos` are spread in. With `{
    // photoInput }` alone it would receive a record without them.
    dispatch(setPhotoInputGoodsSettingData(engine.station.userId, { ...photos, photoInput }));
  };
  return <ThemeSwitch accessibilityLabel="入库拍照" value={photos.photoInput} onValueChange={takePhotos} />;
}

/**
 * Shows the scanned rows and hands the taps on them to the engine's batch. The batch methods are
 * passed without their object, so they must work when called detached. Where `canEditRows` is off,
 * `editPress` is undefined.
 */
export function Rows({ engine }: PartProps) {
  const { scanResultList } = useInboundState(engine, 'scanResultList');
  const { batch, switches } = engine;
  return (
    <>
      <Spacer />
      <View style={styles.rows}>
        {/* The panel over a camera is too low for the list's empty drawing. */}
        {scanResultList.length || !switches.camera ? (
          <ScanRowList
            rows={scanResultList}
            deleteItemPress={batch.deleteItemPress}
            editPress={switches.canEditRows ? batch.edit : undefined}
          />
        ) : (
          <Text style={styles.empty}>暂无相关数据~</Text>
        )}
      </View>
    </>
  );
}

/** The contacts that fit the phone, floating at `place`. */
export function Matches({ engine, place }: PartProps & { place: ViewStyle }) {
  // Both fields are needed: whether the list shows is a flag of its own and isn't derived from
  // `customerList` being empty or not.
  const { showCommonContactList, customerList } = useInboundState(engine, 'showCommonContactList', 'customerList');
  return (
    <ContactMatchList
      style={[styles.contacts, place]}
      visible={showCommonContactList}
      listData={customerList}
      onPress={engine.form.pickContact}
      onCancel={engine.contacts.closeOffer}
    />
  );
}

/** The place right under the phone of a form that begins at the top; `rowsAbove` is their height without the courier's. */
export function useUnderPhone(engine: InboundEngine, rowsAbove: number, courierRow: number): ViewStyle {
  // With `rowsAbove` 100 and `courierRow` 44, the top is 144 while the company has couriers and
  // 100 while it has none. It is worked out again at each render, so the list moves when the
  // courier's row comes or goes.
  const { cooperationCourierList } = useInboundState(engine, 'cooperationCourierList');
  return { top: rowsAbove + (cooperationCourierList.length ? courierRow : 0), maxHeight: 100 };
}

/**
 * `contacts` is absolute so that the list lies over the form and doesn't push its rows down.
 * `place` comes after it in the style array, so a `left` given there wins over the 10.
 */
const styles = StyleSheet.create({
  rows: { flex: 1, backgroundColor: ThemeColors.defaultBackgroundColor },
  empty: { marginTop: 60, fontSize: 15, lineHeight: 22, textAlign: 'center', color: ThemeColors.fontGray },
  contacts: { position: 'absolute', left: 10 },
});
