import { useImperativeHandle, useRef, type Ref } from 'react';
import { OptionSheet, type OptionSheetHandle } from './OptionSheet';

export interface ActionSheetOption {
  key: string;
  name: string;
}

export interface ActionSheetHandle {
  /** Opens the sheet after a delay in milliseconds. */
  show: (delay?: number) => void;
}

interface ActionSheetViewProps {
  ref?: Ref<ActionSheetHandle>;
  /** The option whose key is "cancel" stands apart. */
  options: readonly ActionSheetOption[];
  /** Called with the chosen key, "cancel" included. */
  onPress?: (key: string) => void;
  title?: string;
  tintColor?: string;
  destructiveButtonIndex?: number;
  /** Use the app's own sheet on iOS too. */
  needCustom?: boolean;
}

export function ActionSheetView({ ref, options, onPress, destructiveButtonIndex, ...look }: ActionSheetViewProps) {
  const sheet = useRef<OptionSheetHandle>(null);
  useImperativeHandle(ref, () => ({
    show(delay = 100) {
      if (delay > 0) setTimeout(() => sheet.current?.show(), delay);
      else sheet.current?.show();
    },
  }));
  return (
    <OptionSheet
      {...look}
      ref={sheet}
      texts={options.map(({ name }) => name)}
      cancelIndex={options.findIndex(({ key }) => key === 'cancel')}
      destructiveIndex={destructiveButtonIndex}
      onPress={index => options[index] && onPress?.(options[index].key)}
    />
  );
}
