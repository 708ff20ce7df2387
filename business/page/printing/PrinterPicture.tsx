import Svg, { Path, Rect, Text } from 'react-native-svg';
import { ThemeColors } from '@/common/base/theme';

/** Printers are drawn from a few forms; the type on the housing tells them apart. */
export interface PrinterLook {
  form: keyof typeof forms;
  title?: string;
}

const ink = '#333333';
/** Of a bold capital, as a share of its height. */
const letterWidth = 0.72;
const forms = {
  /** Worn on the belt. */
  belt: {
    paper: 'M34 5h28v20H34z',
    print: 'M38 10h14M38 15h20',
    body: { x: 26, y: 21, width: 44, height: 47, rx: 8 },
    slot: 'M33 27h30',
    titleAt: 46,
    titleSize: 10,
    button: 'M41 58h14',
  },
  /** Stands on the desk, for wide labels. */
  desk: {
    paper: 'M28 5h40v26H28z',
    print: 'M33 11h18M33 17h30',
    body: { x: 8, y: 26, width: 80, height: 40, rx: 7 },
    slot: 'M22 33h52',
    titleAt: 54,
    titleSize: 12,
    button: 'M76 57h4',
  },
  /** Low and wide. */
  flat: {
    paper: 'M26 11h44v30H26z',
    print: 'M31 17h20M31 23h34M31 29h34',
    body: { x: 6, y: 37, width: 84, height: 27, rx: 6 },
    slot: 'M20 42h56',
    titleAt: 57,
    titleSize: 12,
    button: 'M78 56h4',
  },
};

export function PrinterPicture({ look: { form, title = '' }, width = 80 }: { look: PrinterLook; width?: number }) {
  const { paper, print, body, slot, titleAt, titleSize, button } = forms[form];
  const fontSize = Math.min(titleSize, (body.width - 8) / (title.length * letterWidth));
  return (
    <Svg
      width={width}
      height={width * 0.75}
      viewBox="0 0 96 72"
      fill="none"
      strokeWidth={1.8}
      strokeLinecap="round"
      strokeLinejoin="round"
    >
      <Path d={paper} stroke={ink} fill="white" />
      <Path d={print} stroke="#b5b5b5" />
      <Rect {...body} stroke={ink} fill="#f2f2f2" />
      <Path d={slot} stroke={ink} strokeWidth={3} />
      <Path d={button} stroke={ThemeColors.getThemeColor()} strokeWidth={3} />
      <Text x={48} y={titleAt} fontSize={fontSize} fontWeight="700" textAnchor="middle" fill={ink}>
        {title}
      </Text>
    </Svg>
  );
}
