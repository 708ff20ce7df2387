import { StyleSheet, Text, View } from 'react-native';
import { ThemeColors } from '../../../common/base/theme';
import { ThemeButton } from '../../../common/components/ThemeButton';
import { useActions, useAppSelector } from '../../../app/store/hooks';
import { loginOut } from '../../domain/account/login';

export default function HomePage() {
  const { stationName } = useAppSelector(state => state.user.userInfo);
  const { loginOutTo } = useActions({ loginOutTo: loginOut });
  return (
    <View style={styles.page}>
      <Text style={styles.name}>{stationName}</Text>
      <ThemeButton title="退出登录" titleStyle={styles.button} onPress={() => void loginOutTo({ pageName: 'LoginPage' })} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'center', gap: 30, padding: 20, backgroundColor: ThemeColors.defaultBackgroundColor },
  name: { fontSize: 20, lineHeight: 30, fontWeight: '700', textAlign: 'center', color: ThemeColors.titleColor },
  button: { color: 'white' },
});
