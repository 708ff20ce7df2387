import { StyleSheet, View } from 'react-native';
import { iosBottom } from '@/common/base/screen';
import { ThemeButton } from '../inputs/ThemeButton';
import { HorizontalLine } from '../rows/lines';

/** A page's one action, in a bar at its foot. */
export const FooterButton = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <View style={styles.bar}>
    <HorizontalLine top={0} left={0} right={0} />
    <ThemeButton title={title} titleStyle={styles.title} onPress={onPress} />
  </View>
);

const styles = StyleSheet.create({
  bar: { paddingHorizontal: 15, paddingTop: 10, paddingBottom: 10 + iosBottom, backgroundColor: 'white' },
  title: { color: 'white' },
});
