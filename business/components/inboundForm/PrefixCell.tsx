/*
 * Shows the part of a pick-up code before its number and opens one of two pickers from it. The
 * station's `rkSettingData` decides which: the shelf and layer modal when the numbering mode has a
 * shelf, else the letter panel. Whether a picker is open is the parent's `pickerNumberModal`; the
 * modal takes that flag as a prop, while the letter panel is driven through a ref by an effect.
 * Both pickers end in the same `confirm` or `close`, so the choice goes up through `selectPicker`
 * and isn't kept here.
 */
import { useEffect, useEffectEvent, useRef, type Ref } from 'react';
import { StyleSheet, Text, TouchableOpacity } from 'react-native';
import { useLoad } from '@/app/hooks/useLoad';
import { useActions, useAppSelector } from '@/app/store/hooks';
import { ThemeColors } from '@/common/base/theme';
import { Icon } from '@/common/components/media/Icon';
import { PickerPanel, type PickerPanelHandle } from '@/common/components/pickers/PickerPanel';
import { ShelfLayerPickerModal } from '@/business/components/shelf/ShelfLayerPickerModal';
import { modeOf } from '@/business/domain/pickupCode/modes';
import { getFormatSelectPickerTitle, showChar, type PickerValue } from '@/business/domain/pickupCode/numbering';
import { needRecordAction } from '@/business/domain/setting/stationRecords';
import { labelTypeNames } from '@/business/domain/shelf/labelTypes';
import type { ShelfInfo } from '@/business/domain/types/shelf';

interface PrefixCellProps {
  selectPickerValue: PickerValue;
  shelfInfoList?: ShelfInfo[];
  selectPicker: (value: PickerValue) => void;
  /** Whether its picker is open. The page holds this, since a scanned shelf closes it too. */
  pickerNumberModal: boolean;
  setPickerNumberModal: (isOpen: boolean) => void;
}

/** A pick-up code's part before the number. A press picks the letter, or letter, shelf and layer. */
export function PrefixCell({
  selectPickerValue,
  shelfInfoList,
  selectPicker,
  pickerNumberModal,
  setPickerNumberModal,
}: PrefixCellProps) {
  const rkSettingData = useAppSelector(({ setting }) => setting.rkSettingData);
  const { needRecord } = useActions({ needRecord: needRecordAction });
  // A parcel would lose its shelf, and labels come without one, should the answer at the app's start have been lost.
  const isKnown = rkSettingData.parcelEncodeType !== undefined;
  // The same request serves a press on the cell while the mode is unknown: that press calls
  // `reload` and opens no picker.
  const { reload } = useLoad(() => needRecord('numbering'), { onEachAppear: true });
  // A mode that `modeOf` doesn't find counts as one without a shelf, so the letter panel is the
  // fallback.
  const hasShelf = Boolean(modeOf(rkSettingData.parcelEncodeType)?.hasShelf);
  const picksLetter = pickerNumberModal && !hasShelf;
  const letters = useRef<PickerPanelHandle>(null);
  // The panel opens by method calls and not by a prop, so each change of the flag has to be
  // carried over after rendering. The ref is null while the cell is hidden, hence the `?.`.
  useEffect(() => {
    if (picksLetter) letters.current?.show();
    else letters.current?.hide();
  }, [picksLetter]);
  const close = () => setPickerNumberModal(false);
  const isShown = showChar(rkSettingData);
  const goWithCell = useEffectEvent(close);
  useEffect(() => {
    // The cell takes both pickers with it when it hides. If the parent's flag stayed true, the
    // shelf modal would come up by itself once the cell is shown again.
    if (!isShown) goWithCell();
  }, [isShown]);
  // Has to stay below the hooks, since React needs the same hooks to run on each render.
  if (!isShown) return null;
  // Stands in when the formatted title is empty: a first value of "B" or of a longer name with
  // that initial both give "B".
  const letterAlone = rkSettingData.noShowCharacter ? '' : selectPickerValue[0]?.charAt(0); // of a parcel that lies on no shelf
  const confirm = (value: PickerValue) => {
    selectPicker(value);
    close();
  };
  return (
    <>
      <TouchableOpacity
        style={styles.prefix}
        hitSlop={{ top: 5, bottom: 5 }}
        onPress={() => (isKnown ? setPickerNumberModal(true) : void reload())}
        accessibilityRole="button"
        accessibilityLabel="选择货架"
      >
        <Text numberOfLines={1} style={styles.text}>
          {getFormatSelectPickerTitle({ selectPickerValue, rkSettingData }) || letterAlone}
        </Text>
        <Icon name="triangle-down" size={20} color={ThemeColors.titleColor} />
      </TouchableOpacity>
      <LetterPicker ref={letters} chosen={selectPickerValue[0]} onConfirm={confirm} onCancel={close} />
      <ShelfLayerPickerModal
        modalVisible={pickerNumberModal && hasShelf}
        shelfInfoList={shelfInfoList}
        selectPickerValue={selectPickerValue}
        rkSettingData={rkSettingData}
        onConfirm={confirm}
        onCancel={close}
      />
    </>
  );
}

interface LetterPickerProps {
  ref: Ref<PickerPanelHandle>;
  /** A letter, or its whole name. */
  chosen?: string;
  onConfirm: (names: string[]) => void;
  onCancel?: () => void;
}

/**
 * Without a chosen name, or with an empty one, the names that start with "A" are preselected. The
 * `ref` arrives as an ordinary prop and goes on to the panel inside `picker`, together with the
 * callbacks.
 */
export const LetterPicker = ({ chosen, ...picker }: LetterPickerProps) => (
  <PickerPanel
    {...picker}
    pickerTitleText="货编标志位"
    pickerData={[...labelTypeNames]}
    selectedValue={labelTypeNames.filter(name => name.startsWith(chosen?.charAt(0) || 'A'))}
  />
);

const styles = StyleSheet.create({
  prefix: {
    minWidth: 74,
    height: 34,
    marginRight: 12,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 2,
    paddingLeft: 10,
    paddingRight: 5,
    borderRadius: 4,
    backgroundColor: ThemeColors.inputBgColor,
  },
  text: { fontSize: 16, lineHeight: 22, fontWeight: '700', color: ThemeColors.titleColor },
});
