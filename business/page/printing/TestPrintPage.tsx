import { ScrollView, StyleSheet, View } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { NavBackButton, NavBar } from '@/common/components/page/NavBar';

export default function TestPrintPage() {
  return (
    <View style={styles.page}>
      <NavBar title="测试页面" left={<NavBackButton />} />
      <ScrollView />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: ThemeColors.defaultBackgroundColor } });
