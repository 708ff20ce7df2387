/*
 * Lets the user choose a printer on one of two tabs, Bluetooth printers found by a scan or cloud
 * printers that have been bound. usePrinterList holds the tab, both lists and the chosen printer;
 * the page draws them and passes presses back to it, keeping no state itself. A new cloud printer
 * comes in through the scan page, whose result returns by a callback.
 */
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { ensurePermissions } from '@/app/device/permissions';
import { useNavigation } from '@/app/navigation/hooks';
import { appType, hostURL } from '@/app/request/hosts';
import { appNameAlias } from '@/common/base/edition';
import { getScreenWidth } from '@/common/base/screen';
import { ThemeColors } from '@/common/base/theme';
import { AlertDialog } from '@/common/components/dialogs/CommonDialog';
import { IconButton } from '@/common/components/inputs/IconButton';
import { Icon } from '@/common/components/media/Icon';
import { Page } from '@/common/components/page/Page';
import { ThemeButton } from '@/common/components/inputs/ThemeButton';
import { TopTabMenu } from '@/common/components/page/TopTabMenu';
import type { FoundPrinter } from '@/business/components/printing/printerConnection';
import { getPrinterImage } from './printerLooks';
import { PrinterPicture } from './PrinterPicture';
import { getPrinterInfo } from './supportedPrinters';
import { printerTabs, usePrinterList, type CloudPrinter } from './usePrinterList';

/**
 * The order has to agree with printerTabs: the index that TopTabMenu reports goes straight to
 * selectTab, and the resulting tab is compared with printerTabs.cloud.
 */
const tabs = [{ title: '蓝牙打印' }, { title: '云打印' }];
/**
 * Measured once when the module loads, like cardWidth, so a later change of the screen's width
 * reaches neither. On a screen 360 wide each of the two tabs gets 180.
 */
const tabWidth = getScreenWidth() / tabs.length;
/**
 * Three cards to a line. The 40 are the side paddings of 10 each and the two gaps of 10 between
 * the cards: at a screen width of 360 a card gets 320 / 3, about 106.7.
 */
const cardWidth = (getScreenWidth() - 40) / 3;
/**
 * The longest name, in characters, that keeps the normal font size of 12. A name of 10 still has
 * it, one of 11 is set in size 10.
 */
const shortName = 10;
/**
 * Name of the web page that openHelp puts into its address. App types other than tvkf share the
 * second one.
 */
const cloudHelpPage = appType === 'tvkf' ? 'cloudPrintHelp' : 'mrvsCloudPrintHelp';

interface PrinterCardProps {
  printer: FoundPrinter;
  /**
   * Decided by the page, which compares the printer's udid with that of the chosen one.
   */
  isChosen: boolean;
  onPress: () => void;
}

/**
 * Picture and brand text are both looked up by the printer's name. If getPrinterInfo knows no such
 * name, nothing is drawn for it and the name stands alone.
 */
function PrinterCard({ printer: { name, udid }, isChosen, onPress }: PrinterCardProps) {
  const themeColor = ThemeColors.getThemeColor();
  // A title that is too wide shrinks to 0.8 of its size before it is cut off: from 12 to 9.6, or
  // from 10 to 8 for a long name. The card has its border at all times and only the colour
  // changes, and the mark lies over the corner, so choosing a card doesn't shift its content.
  return (
    <TouchableOpacity
      style={[styles.card, isChosen && { borderColor: themeColor }]}
      onPress={onPress}
      accessibilityRole="button"
      aria-selected={isChosen}
    >
      <PrinterPicture look={getPrinterImage(name)} />
      <Text
        numberOfLines={1}
        adjustsFontSizeToFit
        minimumFontScale={0.8}
        style={[styles.cardTitle, name.length > shortName && styles.longTitle]}
      >
        {getPrinterInfo(name)?.name}
        {name}
      </Text>
      <Text numberOfLines={1} style={styles.cardId}>
        {udid}
      </Text>
      {isChosen && (
        <View style={styles.mark}>
          <Icon name="ok" size={18} color={themeColor} />
        </View>
      )}
    </TouchableOpacity>
  );
}

/**
 * The handlers take no arguments, since the page has already bound each of them to this box.
 */
interface CloudRowProps {
  box: CloudPrinter;
  isChosen: boolean;
  onPress: () => void;
  onWifi: () => void;
  onDelete: () => void;
}

function CloudRow({ box: { name, udid }, isChosen, onPress, onWifi, onDelete }: CloudRowProps) {
  const themeColor = ThemeColors.getThemeColor();
  // A box without a name is called by the app's alias and its udid, which keeps several unnamed
  // boxes apart. This text also decides about the wifi button below, which shows only if the title
  // contains a certain box name. Rewording the title can therefore take the button away.
  const title = `  ${name || `${appNameAlias}云打印机${udid}`}`;
  return (
    <View style={styles.row}>
      <TouchableOpacity style={styles.box} onPress={onPress} accessibilityRole="button" aria-selected={isChosen}>
        <Icon name="cloud" size={24} color={themeColor} />
        <Text numberOfLines={1} style={styles.boxTitle}>
          {title}
        </Text>
        {isChosen && <Icon name="ok" size={18} color={themeColor} />}
      </TouchableOpacity>
      {title.includes('Tovik快收云盒') && (
        <TouchableOpacity style={styles.wifi} onPress={onWifi} accessibilityRole="button">
          <Text style={[styles.wifiText, { color: themeColor }]}>设置wifi</Text>
        </TouchableOpacity>
      )}
      <IconButton
        name="delete"
        size={22}
        color={ThemeColors.fontGray}
        style={styles.delete}
        onPress={onDelete}
        label="解绑"
      />
    </View>
  );
}

/** Chooses the printer that every print job uses. */
export default function PrintListPage() {
  const { pushTo } = useNavigation();
  // What remains in list are the actions and the flag of the hint dialog.
  const { tab, found, boxes, chosen, ...list } = usePrinterList();
  const isCloud = tab === printerTabs.cloud;
  // Looks only at the list of the tab in view, so bound cloud boxes don't hide the scanning text
  // on the Bluetooth tab.
  const isEmpty = !(isCloud ? boxes : found).length;
  const themeColor = ThemeColors.getThemeColor();

  // Cloud printers are explained on a web page that is shown inside the app, Bluetooth printers on
  // a page of the app that needs no parameters.
  const openHelp = () => {
    const uri = hostURL('newH5', `/help/cloudPrintHelp/${cloudHelpPage}.html`);
    void pushTo(
      isCloud ? { page: 'WebviewHelper', params: { title: '云打印使用帮助', uri } } : { page: 'PrintListHelpPage' },
    );
  };
  const scanBox = async () => {
    // Handed to the scan page as a parameter and called from there, while this page still lies
    // beneath it.
    const callback = (result: unknown) => {
      // Object() turns null or undefined into an empty object, so taking the fields out can't
      // throw when the scan page hands back nothing. The cast checks nothing at run time.
      const { code, needGoPage } = Object(result) as { code?: string; needGoPage?: boolean };
      // A box is bound only if there is a code and needGoPage is set as well; any other result is
      // dropped without a message.
      if (code && needGoPage) list.bindBox(code);
    };
    // The scan page needs the camera, so permission comes first. Without it the user stays on this
    // page.
    if (await ensurePermissions('Camera'))
      void pushTo({ page: 'ScanZbarPage', params: { originFrom: 'PrintListPage', callback } });
  };

  // Both lists compare udid with the same chosen printer, so there is one choice across the two
  // tabs and not one for each. The button for adding a box follows the cloud rows and is there for
  // an empty list too. The dialog's visibility belongs to the hook: its button and its cancel both
  // have to call closeHint, or it would stay open.
  return (
    <Page title="打印机列表" hasBottomInset>
      <TopTabMenu
        menuArray={tabs}
        selectIndex={tab}
        onPress={(_, index) => list.selectTab(index)}
        menuWidth={tabWidth}
        menuStyle={{ width: tabWidth, backgroundColor: 'white' }}
        selectTextStyle={styles.selectedTab}
        selectTextColor="#333333"
        noSelectTextColor={ThemeColors.contentColor}
        selectColor="#FF5E24"
        noSelectColor="white"
      />
      <ScrollView style={styles.body}>
        <View style={styles.head}>
          <Text style={styles.headTitle}>{isCloud ? '可连接云打印机' : '可连接打印机'}</Text>
          <TouchableOpacity style={styles.help} onPress={openHelp} accessibilityRole="button">
            <Text style={styles.helpText}>使用帮助</Text>
            <Icon name="help" size={18} color={themeColor} />
          </TouchableOpacity>
        </View>
        {isEmpty && (
          <Text style={styles.empty}>{isCloud ? '暂未绑定打印机' : '正在进行蓝牙打印机扫描, 请稍等...'}</Text>
        )}
        {isCloud ? (
          <>
            {boxes.map(box => (
              <CloudRow
                key={box.id}
                box={box}
                isChosen={box.udid === chosen.udid}
                onPress={() => list.chooseBox(box)}
                onWifi={() => void pushTo({ page: 'PrintWifiSettingPage', params: { printDetail: box } })}
                onDelete={() => list.unbindBox(box)}
              />
            ))}
            <ThemeButton
              title="添加云打印机"
              style={styles.add}
              titleStyle={styles.addTitle}
              onPress={() => void scanBox()}
            />
          </>
        ) : (
          <View style={styles.cards}>
            {found.map(printer => (
              <PrinterCard
                key={printer.name}
                printer={printer}
                isChosen={printer.udid === chosen.udid}
                onPress={() => void list.chooseFound(printer)}
              />
            ))}
          </View>
        )}
      </ScrollView>
      <AlertDialog
        visible={list.hasFoundNone}
        onCancel={list.closeHint}
        title="温馨提示"
        content="未搜索到任何蓝牙打印机，请检查蓝牙打印机是否开启"
        button={[{ text: '知道了', onPress: list.closeHint }]}
      />
    </Page>
  );
}

/**
 * The padding and gap in cards make up the 40 that cardWidth subtracts. Change them together, or
 * the third card no longer fits and wraps to the next line. In a cloud row, box, wifi and delete
 * share the height of 54, so each can be pressed over the row's full minimum height.
 */
const styles = StyleSheet.create({
  selectedTab: { fontSize: 16, lineHeight: 22 },
  body: { flex: 1 },
  head: { height: 49, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingLeft: 10 },
  headTitle: { fontSize: 15, lineHeight: 22, fontWeight: '700', color: '#333333', includeFontPadding: false },
  help: { height: 49, paddingHorizontal: 10, flexDirection: 'row', alignItems: 'center', gap: 5 },
  helpText: { fontSize: 14, lineHeight: 20, color: ThemeColors.contentColor, includeFontPadding: false },
  empty: { paddingHorizontal: 10, paddingBottom: 20, fontSize: 14, lineHeight: 20, color: ThemeColors.contentColor },
  cards: { flexDirection: 'row', flexWrap: 'wrap', gap: 10, paddingHorizontal: 10, paddingBottom: 20 },
  card: {
    width: cardWidth,
    paddingHorizontal: 1,
    paddingVertical: 10,
    alignItems: 'center',
    backgroundColor: 'white',
    borderRadius: 10,
    borderWidth: 1.5,
    borderColor: ThemeColors.lineColor,
  },
  cardTitle: {
    marginTop: 5,
    fontSize: 12,
    lineHeight: 16,
    fontWeight: '700',
    color: '#333333',
    includeFontPadding: false,
  },
  longTitle: { fontSize: 10 }, // printers of one model differ at the end of their names
  cardId: { marginTop: 3, fontSize: 10, lineHeight: 14, color: ThemeColors.contentColor, includeFontPadding: false },
  mark: { position: 'absolute', top: 5, right: 5 },
  row: {
    minHeight: 54,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: 'white',
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: ThemeColors.lineColor,
  },
  box: { flex: 1, minHeight: 54, paddingLeft: 10, flexDirection: 'row', alignItems: 'center', gap: 3 },
  boxTitle: { flexShrink: 1, fontSize: 15, lineHeight: 22, color: '#333333', includeFontPadding: false },
  wifi: { height: 54, paddingHorizontal: 10, justifyContent: 'center' },
  wifiText: { fontSize: 16, lineHeight: 22, fontWeight: '700', includeFontPadding: false },
  delete: { height: 54 },
  add: { margin: 15 },
  addTitle: { color: 'white' },
});
