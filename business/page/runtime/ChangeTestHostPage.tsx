import { ScrollView, StyleSheet } from 'react-native';
import { useNavigation } from '@/app/navigation/hooks';
import { apiDeps } from '@/app/request/apiDeps';
import { chooseTestHost, testApiHosts } from '@/app/request/hosts';
import { ThemeColors } from '@/common/base/theme';
import { Spacer } from '@/common/components/rows/lines';
import { ListCell } from '@/common/components/rows/ListCell';
import { NavBackButton, NavBar } from '@/common/components/page/NavBar';

/** Lets a tester choose the server that a test build talks to, until the app ends. */
export default function ChangeTestHostPage() {
  const { popTo } = useNavigation();
  const choose = (host: string) => {
    chooseTestHost(host);
    void popTo();
  };
  return (
    <>
      <NavBar title="修改测试请求地址" left={<NavBackButton />} />
      <Spacer />
      <ScrollView style={styles.list}>
        {testApiHosts.map(host => (
          <ListCell
            key={host}
            title={host}
            titleStyle={
              host === apiDeps.testUrl ? { color: ThemeColors.getThemeColor(), fontWeight: '700' } : styles.host
            }
            hiddenRightEl
            style={styles.row}
            mainViewStyle={styles.indent}
            lineLeftMargin={0}
            lineRightMargin={0}
            onPress={() => choose(host)}
          />
        ))}
      </ScrollView>
    </>
  );
}

const styles = StyleSheet.create({
  list: { backgroundColor: ThemeColors.defaultBackgroundColor },
  row: { height: 40 },
  indent: { minHeight: 40, paddingHorizontal: 20 },
  host: { color: 'black' },
});
