import { StyleSheet, View } from 'react-native';
import { iosBottom } from '@/common/base/screen';
import { ThemeButton } from '../inputs/ThemeButton';
import { HorizontalLine } from '../rows/lines';

interface Props {
  title: string;
  /** White, for an action that the page doesn't suggest. */
  isPlain?: boolean;
  onPress: () => void;
}

/** A page's one action, in a bar at its foot. */
export const FooterButton = ({ title, isPlain, onPress }: Props) => (
  <View style={styles.bar}>
    <HorizontalLine top={0} left={0} right={0} />
    <ThemeButton
      title={title}
      style={isPlain && styles.plain}
      titleStyle={isPlain ? styles.plainTitle : styles.title}
      onPress={onPress}
    />
  </View>
);

const styles = StyleSheet.create({
  bar: { paddingHorizontal: 15, paddingTop: 10, paddingBottom: 10 + iosBottom, backgroundColor: 'white' },
  title: { color: 'white' },
  plain: { backgroundColor: 'white', borderColor: '#CCCCCC' },
  plainTitle: { color: 'black', fontWeight: '400' },
});
