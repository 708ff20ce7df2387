/*
 * Collects shelf and layer pairs and prints a barcode for each in one run. Single mode fills
 * choice through two wheels, batch mode fills selection through ticks, and goPrint turns whichever
 * is filled into one comma-separated list. That list goes out for printer commands, and the
 * commands then go to the printer. Changing the mode empties both sources, which goPrint relies
 * on. Both are also checked against the shelves now loaded, so a reload can't leave a vanished
 * shelf in the print list.
 */
import { useRef, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useNavigation } from '@/app/navigation/hooks';
import { useAppSelector } from '@/app/store/hooks';
import { usePrinterRow, useReleasePrinter } from '@/business/components/printing/printerHooks';
import { useLabelRun } from '@/business/components/printing/useLabelRun';
import { ThemeColors } from '@/common/base/theme';
import { Toast } from '@/common/base/toast';
import type { OptionSheetHandle } from '@/common/components/dialogs/OptionSheet';
import { ThemeButton } from '@/common/components/inputs/ThemeButton';
import { useSelection } from '@/common/components/lists/useSelection';
import { IconButton } from '@/common/components/inputs/IconButton';
import { ScrollPage } from '@/common/components/page/Page';
import { HorizontalLine } from '@/common/components/rows/lines';
import { SettingGroup } from '@/common/components/rows/SettingGroup';
import { Tick } from '@/business/components/parcel/ParcelListItem';
import { getShelfCmdPrintList, isEmpty } from '@/business/components/printing/printCommands';
import { printOrderUtils } from '@/business/components/printing/printerConnection';
import { useShelves } from '@/business/components/shelf/useShelves';
import { labelPaperSizeType } from '@/business/domain/codes';
import { layersOf } from '@/business/domain/shelf/shelfChoice';
import type { ShelfInfo } from '@/business/domain/types/shelf';
import { PaperSheet, PrinterButton, type Papers } from './labelSettings';
import { PreviewSection, ShelfSample } from './samples';
import { OneLayer, WholeShelves, type ShelfLayer } from './ShelfChoosers';

/**
 * Only these two sizes have a caption here; another stored size leaves the paper row without a
 * value.
 */
const printPageMode: Papers = { threefive: '30mm*50mm', foursix: '40mm*60mm' };
const modes = [
  { mode: 'batch', title: '批量打印' },
  { mode: 'single', title: '单个打印' },
] as const;
/**
 * Empty strings mean nothing chosen, and goPrint takes an empty layer as no single choice.
 */
const noChoice = { shelf: '', layer: '' };

/** The choice outlasts a reload, but not its shelf or layer. */
function stillThere(shelves: ShelfInfo[], { shelf, layer }: ShelfLayer) {
  // Shelf codes are compared as strings because the wheel hands back strings. When the shelf is
  // gone, its layer goes with it.
  if (!shelves.some(({ shelfCode }) => String(shelfCode) === shelf)) return noChoice;
  // A shelf that stays but lost the layer keeps the shelf alone: with '3' and '4' chosen and layer
  // '4' removed, the result is shelf '3' and an empty layer.
  return { shelf, layer: layersOf(shelves, shelf).includes(layer) ? layer : '' };
}

/** Prints the barcodes that go onto the shelves: of one layer, or of all layers of some shelves. */
export default function PrintShelvesCodePage() {
  const { pushTo } = useNavigation();
  // An empty size also falls back to threefive, which ?? would let through.
  const paper = useAppSelector(
    ({ setting }) => setting.rkSettingData.labelPrintPageSize || labelPaperSizeType.threefive,
  );
  const shelves = useShelves({ onEachAppear: true }) ?? [];
  const selection = useSelection(shelves, shelf => shelf); // by the records themselves: a reload clears the ticks
  const [printMode, setPrintMode] = useState<'single' | 'batch'>('single');
  const [choice, setChoice] = useState(noChoice);
  // Derived on each render instead of corrected in state. Use this and not choice for showing and
  // printing, since choice may still name a shelf that a reload removed.
  const single = stillThere(shelves, choice);
  const printerRow = usePrinterRow();
  const papers = useRef<OptionSheetHandle>(null);
  const { start, customer } = useLabelRun();
  useReleasePrinter();

  const changeMode = (mode: typeof printMode) => {
    // Pressing the radio that is already on must not wipe what was chosen.
    if (mode === printMode) return;
    setPrintMode(mode);
    // Both sources are emptied because goPrint looks at single.layer and not at the mode: a layer
    // left from single mode would win over the ticks.
    setChoice(noChoice);
    selection.clear();
  };
  const goPrint = () => {
    const batch = selection.selected.map(({ shelfCode }) => String(shelfCode));
    // A complete single choice gives one label, otherwise each ticked shelf gives one per layer.
    // Shelf 3 with layers '1' and '2' becomes '3-1,3-2'.
    const labels = single.layer
      ? [single]
      : batch.flatMap(shelf => layersOf(shelves, shelf).map(layer => ({ shelf, layer })));
    // Undefined when there is no label at all: nothing ticked, a shelf chosen without its layer,
    // or ticked shelves that have no layers. The messages name the last shelf in the list.
    const last = labels.at(-1)?.shelf;
    if (last === undefined) return Toast.showShortCenter('请选择要打印的货架条码～');
    const shelfnumber = labels.map(({ shelf, layer }) => `${shelf}-${layer}`).join(',');
    const printing = `开始打印${last}号货架条码`;
    start({
      async print({ say }) {
        say(printMode === 'single' ? `开始获取${last}号货架条码打印指令` : printing);
        const cmd = await getShelfCmdPrintList({ ...customer, papersize: paper, shelfnumber });
        // Without commands the run ends here, before anything is sent to the printer.
        if (isEmpty(cmd)) return;
        say(printing);
        await printOrderUtils({ cmd, lastPrinterInfo: customer.lastPrinterInfo });
      },
    });
  };

  return (
    <ScrollPage
      title="打印货架条码"
      right={
        <View style={styles.icons}>
          <IconButton name="settings" label="货架配置" onPress={() => void pushTo({ page: 'ShelfconfigPage' })} />
          <PrinterButton />
        </View>
      }
      footer={<PaperSheet ref={papers} papers={printPageMode} />}
    >
      <SettingGroup
        rows={[
          { title: '选择纸张尺寸', value: printPageMode[paper], onPress: () => papers.current?.show() },
          printerRow,
        ]}
      />
      <View style={styles.section}>
        <View style={styles.head}>
          <Text style={styles.title}>选择货架号</Text>
          {modes.map(({ mode, title }) => (
            <Pressable
              key={mode}
              style={styles.mode}
              onPress={() => changeMode(mode)}
              role="radio"
              aria-checked={mode === printMode}
            >
              <Tick size={20} isSelected={mode === printMode} />
              <Text style={styles.modeTitle}>{title}</Text>
            </Pressable>
          ))}
          <HorizontalLine bottom={0} left={10} right={0} />
        </View>
        {printMode === 'single' ? (
          <OneLayer shelves={shelves} {...single} onChange={setChoice} />
        ) : (
          <WholeShelves shelves={shelves} isSelected={selection.isSelected} onToggle={selection.toggle} />
        )}
        <ThemeButton title="确认打印" style={styles.print} titleStyle={styles.white} onPress={goPrint} />
      </View>
      <PreviewSection>
        <ShelfSample isSmall={paper === labelPaperSizeType.threefive} />
      </PreviewSection>
    </ScrollPage>
  );
}

const styles = StyleSheet.create({
  icons: { flexDirection: 'row' },
  section: { marginTop: 10, backgroundColor: 'white' },
  head: { height: 49, flexDirection: 'row', alignItems: 'center', gap: 15, paddingHorizontal: 10 },
  title: { flex: 1, fontSize: 15, lineHeight: 22, color: ThemeColors.titleColor },
  mode: { height: 49, flexDirection: 'row', alignItems: 'center', gap: 5 },
  modeTitle: { fontSize: 14, lineHeight: 20, color: ThemeColors.titleColor },
  print: { marginHorizontal: 10, marginTop: 5, marginBottom: 15 },
  white: { color: 'white' },
});
