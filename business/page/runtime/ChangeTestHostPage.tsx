/*
 * Lists the test hosts, one row each, and hands the tapped one to `chooseTestHost` before leaving
 * the page. The row that equals `apiDeps.testUrl` stands out in bold and in the theme colour.
 */
import { StyleSheet } from 'react-native';
import { useNavigation } from '@/app/navigation/hooks';
import { apiDeps } from '@/app/request/apiDeps';
import { chooseTestHost, testApiHosts } from '@/app/request/hosts';
import { ThemeColors } from '@/common/base/theme';
import { Spacer } from '@/common/components/rows/lines';
import { ListCell } from '@/common/components/rows/ListCell';
import { ScrollPage } from '@/common/components/page/Page';

/** Lets a tester choose the server that a test build talks to, until the app ends. */
export default function ChangeTestHostPage() {
  const { popTo } = useNavigation();
  const choose = (host: string) => {
    // Comes before leaving, so the new host is already chosen when the page beneath shows again.
    chooseTestHost(host);
    void popTo();
  };
  // The highlight is read from `apiDeps` while rendering. That isn't React state, so a changed
  // host shows only with the next render.
  return (
    <ScrollPage title="修改测试请求地址">
      <Spacer />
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
    </ScrollPage>
  );
}

const styles = StyleSheet.create({
  row: { height: 40 },
  indent: { minHeight: 40, paddingHorizontal: 20 },
  host: { color: 'black' },
});
