import { StyleSheet, View } from 'react-native';
import { iosBottom } from '@/common/base/screen';

/** Keeps the end of a list clear of the batch bar, which lies over the page. */
export const BarRoom = () => <View style={styles.room} />;

const styles = StyleSheet.create({ room: { height: 48 + iosBottom } });
