/*
 * Shows a single centred button that dispatches `loginOut` with the login page as its target. The
 * call's promise is dropped, so nothing here waits for the result.
 */
import { StyleSheet, View } from 'react-native';
import { useActions } from '../../../app/store/hooks';
import { ThemeButton } from '../../../common/components/ThemeButton';
import { loginOut } from '../../domain/account/login';

export function SignOutView() {
  const { loginOutTo } = useActions({ loginOutTo: loginOut });
  return (
    <View style={styles.page}>
      <ThemeButton title="退出登录" titleStyle={styles.button} onPress={() => void loginOutTo({ pageName: 'LoginPage' })} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'center', padding: 20 },
  button: { color: 'white' },
});
