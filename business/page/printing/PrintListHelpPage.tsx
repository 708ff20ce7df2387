/*
 * Shows a fixed help page in three sections: the supported Bluetooth printers with their pictures,
 * the kinds of print jobs, and the paper sizes. The printers come from supportPrintName, and each
 * model picks its picture from printImage. The only thing to press is a link to the materials
 * shop, which appears for a single app type.
 */
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { useNavigation } from '@/app/navigation/hooks';
import { appType } from '@/app/request/hosts';
import { ThemeColors } from '@/common/base/theme';
import { ScrollPage } from '@/common/components/page/Page';
import { settings } from '@/settings';
import { printImage } from './printerLooks';
import { PrinterPicture } from './PrinterPicture';
import { supportPrintName } from './supportedPrinters';

/**
 * Built once when the module loads, so each opening of the page shows the same list. model is the
 * React key below and has to be unique in it.
 */
const printers = supportPrintName();

/** Which Bluetooth printers the app works with, and what they print. */
export default function PrintListHelpPage() {
  const { pushTo } = useNavigation();
  // The shop opens as a page of the app and gets its address from the settings. Nothing here waits
  // for the navigation to finish.
  const openShop = () => void pushTo({ page: 'ShopPage', params: { uri: settings.materialsShop, title: '物料商场' } });
  // A model without an entry in printImage gets defaultImage. The exclamation mark only silences
  // the compiler: if that entry were removed, PrinterPicture would get undefined without a type
  // error. The job kinds and paper sizes are plain text and have to be kept in step with the
  // printing code by hand.
  return (
    <ScrollPage title="连接打印机" contentStyle={styles.sections}>
      <View style={styles.section}>
        <View style={styles.head}>
          <Text style={styles.title}>1.支持的打印机型号</Text>
          {appType === 'tvkf' && (
            <TouchableOpacity onPress={openShop} style={styles.shop} accessibilityRole="link">
              <Text style={[styles.title, { color: ThemeColors.getThemeColor() }]}>点这里购买打印机</Text>
            </TouchableOpacity>
          )}
        </View>
        <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.printers}>
          {printers.map(({ model, name }) => (
            <View key={model} style={styles.printer}>
              <PrinterPicture look={printImage[model] ?? printImage.defaultImage!} />
              <Text style={styles.name}>{name + model}</Text>
            </View>
          ))}
        </ScrollView>
      </View>
      <View style={styles.section}>
        <Text style={styles.title}>2.支持打印业务</Text>
        <Text style={styles.text}>系统支持的打印机全部支持打印取件码标签和快递面单</Text>
      </View>
      <View style={styles.section}>
        <Text style={styles.title}>3.纸张大小</Text>
        <Text style={styles.text}>1）取件码标签，当前支持尺寸40mm*60mm、50mm*30mm； </Text>
        <Text style={styles.text}>2）寄件面单尺寸，一联单：76mm*130mm，二联单：230mm*127mm</Text>
      </View>
    </ScrollPage>
  );
}

/**
 * The printers stand in one line that scrolls sideways: each is 86 wide with gaps of 10, so four
 * of them take 4 × 86 + 3 × 10 = 374.
 */
const styles = StyleSheet.create({
  sections: { gap: 10, paddingTop: 10 },
  section: { padding: 10, backgroundColor: 'white' },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  shop: { minHeight: 44, justifyContent: 'center' },
  title: { fontSize: 16, lineHeight: 24, fontWeight: '700', color: '#333333', includeFontPadding: false },
  text: { marginTop: 5, fontSize: 14, lineHeight: 20, color: ThemeColors.contentColor },
  printers: { gap: 10, paddingVertical: 10 },
  printer: { width: 86, alignItems: 'center' },
  name: { marginTop: 5, fontSize: 12, lineHeight: 16, color: '#333333', includeFontPadding: false },
});
