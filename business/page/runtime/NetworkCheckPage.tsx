/*
 * Runs the network check once the page has mounted and shows its findings as a plain report.
 * `checkNetwork` gets the state setter itself, so what it passes on appears on the page, beginning
 * from `untested`. The report stays readable during the check, with a busy sign floating over it.
 */
import { useEffect, useState, type ReactNode } from 'react';
import { ActivityIndicator, ScrollView, StyleSheet, Text, View } from 'react-native';
import { useAppDispatch } from '@/app/store/hooks';
import { createPushStore } from '@/app/store/pushStore';
import { StateColors, ThemeColors } from '@/common/base/theme';
import { Page } from '@/common/components/page/Page';
import { checkNetwork, untested } from './networkCheck';

/** Tells a tester what the device's network can reach. */
export default function NetworkCheckPage() {
  const dispatch = useAppDispatch();
  const [check, setCheck] = useState(untested);
  useEffect(() => {
    createPushStore(dispatch)();
    // Not awaited: an effect can't wait, and the results come through `setCheck`.
    void checkNetwork(setCheck);
  }, [dispatch]);

  const { networkAddr, probedDNSs, probedResponse, warns, status } = check;
  // Each of the three parts has its own flag. With network and DNS checked but the responses
  // outstanding, the page still counts as checking.
  const isChecking = !(check.networkChecked && check.dnsChecked && check.responseChecked);
  // A DNS result that is a text is shown as it is, and anything else as JSON. A missing response
  // appears as {}, so each probed address keeps its entry.
  return (
    <Page title="检查网络" hasBottomInset>
      <ScrollView contentContainerStyle={styles.report}>
        <Group>当前外网IP: {networkAddr}</Group>
        <Group>
          DNS解析:
          {probedDNSs.map(
            ({ domain, dns }) => `\n${domain}\n${typeof dns === 'string' ? dns : JSON.stringify(dns ?? '')}`,
          )}
        </Group>
        <Group>
          响应数据:
          {probedResponse.map(
            ({ remote, response, lapse }) => `\n${remote} 用时:${lapse},响应:\n${JSON.stringify(response ?? {})}\n`,
          )}
        </Group>
        <Group>
          警告:
          <Text style={styles.warning}>{warns.join('\n')}</Text>
        </Group>
        <Group>状态行:{status.map(line => `\n${line}`)}</Group>
      </ScrollView>
      {isChecking && (
        <View style={styles.busy}>
          <ActivityIndicator color="white" />
        </View>
      )}
    </Page>
  );
}

/**
 * React Native draws strings only inside a Text, so this wrapper lets a group mix captions, lists
 * of strings and nested Text.
 */
function Group({ children }: { children: ReactNode }) {
  return <Text style={styles.group}>{children}</Text>;
}

/**
 * `busy` is positioned absolutely, so the report doesn't shift when the sign disappears.
 */
const styles = StyleSheet.create({
  report: { gap: 10, paddingVertical: 10 },
  group: { padding: 10, backgroundColor: 'white', fontSize: 13, lineHeight: 18, color: ThemeColors.contentColor },
  warning: { color: StateColors.failure.text },
  busy: {
    position: 'absolute',
    top: '45%',
    alignSelf: 'center',
    padding: 15,
    borderRadius: 10,
    backgroundColor: '#808080',
  },
});
