/*
 * A ref handle opens and closes a bottom sheet of wheels. `show` raises the sheet empty and mounts
 * the wheels only after `openingTime`, so an opening starts with fresh choices, built by
 * `createWheels` from the data and the texts of that moment. Turns stay in the state of `Wheels`;
 * the owner gets the result only through `onConfirm`, when the confirm button passes the
 * `chosenTexts` up. Cancelling and confirming both end in `hide`, unless the owner answers a
 * confirmation with false, which opens the sheet again.
 */
import { useEffect, useImperativeHandle, useRef, useState, type Ref } from 'react';
import { Text, TouchableOpacity, View } from 'react-native';
import { getRawValue } from '@/app/format/dates';
import { isIos } from '@/native/platform';
import { getScreenWidth } from '@/common/base/screen';
import { PlatformStyleSheet, ThemeColors } from '@/common/base/theme';
import { BottomSheet } from '../dialogs/BottomSheet';
import { WheelColumn } from './WheelColumn';
import { chosenTexts, createWheels, turnWheel, type WheelData } from './wheels';

export interface PickerPanelHandle {
  /** Opens the wheels on the given texts, else on `selectedValue`. */
  show: (value?: readonly string[]) => void;
  hide: () => void;
}

interface PickerPanelProps {
  ref?: Ref<PickerPanelHandle>;
  pickerData: WheelData;
  selectedValue?: readonly (string | number)[];
  pickerTitleText?: string;
  pickerCancelBtnText?: string;
  pickerConfirmBtnText?: string;
  /** "date" removes the units "点", "时" and "分" from the chosen texts. */
  pickerType?: string;
  /** Answering false keeps the picker open. */
  onConfirm?: (chosen: string[]) => unknown;
  onCancel?: () => void;
  /** Darkens the page on Android too. */
  androidNeedModal?: boolean;
}

const openingTime = 200;

/** The picker of almost every page: wheels of texts in a panel at the bottom, opened by `show`. */
export function PickerPanel({
  ref,
  pickerType = 'date',
  onConfirm,
  onCancel,
  androidNeedModal = false,
  ...wheels
}: PickerPanelProps) {
  const [isVisible, setVisible] = useState(false);
  // Undefined while no wheels are mounted. The object around `value` tells an opening without
  // texts from no opening at all.
  const [opening, setOpening] = useState<{ value?: readonly string[] }>();
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  // Clears the timer too: after a `hide` within 200 ms of `show`, the wheels would otherwise still
  // be set into a closed sheet.
  const hide = () => {
    clearTimeout(timer.current);
    setVisible(false);
    setOpening(undefined);
  };
  const show = (value?: readonly string[]) => {
    clearTimeout(timer.current);
    setVisible(true);
    // Unmounts wheels that are still standing. `Wheels` reads its texts only when it mounts, so
    // without this a second `show` would keep the old choices.
    setOpening(undefined);
    timer.current = setTimeout(() => setOpening({ value }), openingTime);
  };
  useImperativeHandle(ref, () => ({ show, hide }));

  const cancel = () => {
    onCancel?.();
    hide();
  };
  const confirm = (chosen: string[]) => {
    // Only a strict false refuses; undefined, a promise or a missing handler closes the sheet. The
    // new `show` gets no texts, so the wheels come back on `selectedValue`, not on the refused
    // choice.
    if (onConfirm?.(pickerType === 'date' ? getRawValue(chosen) : chosen) === false) show();
    else hide();
  };
  // On iOS the page is darkened whatever `androidNeedModal` says.
  const dim = isIos() ? 'rgba(49,49,49,0.8)' : androidNeedModal ? 'rgba(49,49,49,0.3)' : 'transparent';
  return (
    <BottomSheet visible={isVisible} onCancel={cancel} dim={dim}>
      {opening && (
        <Wheels
          {...wheels}
          selectedValue={opening.value?.length ? opening.value : wheels.selectedValue}
          onCancel={cancel}
          onConfirm={confirm}
        />
      )}
    </BottomSheet>
  );
}

type WheelsProps = Omit<PickerPanelProps, 'ref' | 'onConfirm'> & { onConfirm: (chosen: string[]) => void };

/** Keeps the choices that it was opened with. */
function Wheels({
  pickerData,
  selectedValue,
  pickerTitleText,
  pickerCancelBtnText = '取消',
  pickerConfirmBtnText = '确定',
  onCancel,
  onConfirm,
}: WheelsProps) {
  // Held together with the wheels, because their positions count within these very texts. Data
  // that the owner passes while the wheels are up takes effect at the next `show`.
  const [data] = useState(pickerData);
  const [wheels, setWheels] = useState(() => createWheels(data, selectedValue));
  // Empty data gives no wheels; the 1 keeps the division finite.
  const width = getScreenWidth() / Math.max(1, wheels.length);
  const isNarrow = wheels.length > 2;
  // A column's key holds its full texts. When a turn gives a linked wheel another list, that
  // column is mounted anew, while an independent wheel with the same texts keeps its own.
  return (
    <>
      <View style={styles.bar}>
        <BarButton title={pickerCancelBtnText} style={styles.cancel} onPress={onCancel} />
        <Text style={styles.title} numberOfLines={1}>
          {pickerTitleText}
        </Text>
        <BarButton title={pickerConfirmBtnText} style={styles.confirm} onPress={() => onConfirm(chosenTexts(wheels))} />
      </View>
      <View style={styles.wheels}>
        {wheels.map(({ texts, chosen }, column) => (
          <WheelColumn
            key={`${column} ${texts.join()}`}
            texts={texts.map(shorten)}
            position={chosen}
            onTurn={position => setWheels(turnWheel(data, wheels, column, position))}
            width={width}
            textStyle={[styles.text, isNarrow && styles.narrowText]}
            selectedStyle={[styles.selected, isNarrow && styles.narrowSelected]}
          />
        ))}
      </View>
    </>
  );
}

/**
 * Only for display: nine characters become eight and an ellipsis, while `chosenTexts` reads the
 * uncut texts from the wheels, so the owner never receives a shortened one.
 */
const shorten = (text: string) => (text.length > 8 ? `${text.slice(0, 8)}…` : text);

function BarButton({ title, style, onPress }: { title: string; style: object; onPress?: () => void }) {
  return (
    <TouchableOpacity style={styles.button} onPress={onPress} accessibilityRole="button">
      <Text style={[styles.buttonText, style]}>{title}</Text>
    </TouchableOpacity>
  );
}

const styles = PlatformStyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 50,
    borderBottomWidth: 0.5,
    borderBottomColor: ThemeColors.lineColor,
  },
  title: {
    flex: 1,
    fontSize: 16,
    lineHeight: 22,
    fontWeight: '700',
    textAlign: 'center',
    color: ThemeColors.titleColor,
  },
  button: { minWidth: 70, height: 50, paddingHorizontal: 15, justifyContent: 'center' },
  buttonText: { fontSize: 16, lineHeight: 22 },
  cancel: { color: 'rgb(190,190,190)' },
  confirm: { textAlign: 'right', fontWeight: '700', color: 'rgb(255,68,0)' },
  wheels: { flexDirection: 'row', paddingVertical: 5 },
  text: { fontSize: 16, color: ThemeColors.contentColor },
  narrowText: { fontSize: 13 },
  narrowSelected: { fontSize: 14 }, // eight characters on a small phone
  selected: { fontSize: 18, fontWeight: '700', color: ThemeColors.titleColor },
});
