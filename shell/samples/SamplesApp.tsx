import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { Provider } from 'react-redux';
import type { Store } from 'redux';
import { rootReducer } from '../../app/store/slices';
import { createStoreWithDevTool } from '../../app/store/store';
import { ThemeColors } from '../../common/base/theme';
import { ListCell } from '../../common/components/ListCell';
import { HorizontalLine } from '../../common/components/lines';
import { NavBackButton, NavBar, NavRightButton } from '../../common/components/NavBar';
import { ToastView } from '../../common/components/ToastView';
import { settings } from '../../settings';
import { groups } from './groups';
import type { SampleGroup } from './sample';

function GroupPage({ group, onBack }: { group: SampleGroup; onBack: () => void }) {
  return (
    <>
      <NavBar title={group.title} left={<NavBackButton onBackPressed={onBack} />} />
      <ScrollView style={styles.page} keyboardShouldPersistTaps="handled">
        {group.samples.map(({ title, View: SampleView }) => (
          <View key={title}>
            <Text style={styles.caption}>{title}</Text>
            <SampleView />
          </View>
        ))}
      </ScrollView>
    </>
  );
}

function GroupList({ onOpen, onSwitchTheme }: { onOpen: (group: SampleGroup) => void; onSwitchTheme: () => void }) {
  return (
    <>
      <NavBar title="组件样例" right={<NavRightButton title="换主题色" titleStyle={{ color: ThemeColors.getThemeColor() }} onPress={onSwitchTheme} />} />
      <HorizontalLine />
      <ScrollView style={styles.page}>
        {groups.map(group => (
          <ListCell key={group.title} title={group.title} content="" onPress={() => onOpen(group)} />
        ))}
      </ScrollView>
    </>
  );
}

const store = createStoreWithDevTool(rootReducer) as unknown as Store;

/** Every piece of the kit in its states, in both theme colours. Only development and test builds carry it. */
export function SamplesApp() {
  const [group, setGroup] = useState<SampleGroup>();
  const [appType, setAppType] = useState(settings.appType);
  const switchTheme = () => {
    const next = appType === 'sendQuorvel' ? 'tvkf' : 'sendQuorvel';
    Object.assign(settings, { appType: next });
    setAppType(next);
  };
  return (
    <GestureHandlerRootView style={styles.app}>
      <Provider store={store}>
        <View key={appType} style={styles.app}>
          {group ? <GroupPage group={group} onBack={() => setGroup(undefined)} /> : <GroupList onOpen={setGroup} onSwitchTheme={switchTheme} />}
        </View>
        <ToastView />
      </Provider>
    </GestureHandlerRootView>
  );
}

const styles = StyleSheet.create({
  app: { flex: 1, backgroundColor: 'white' },
  page: { flex: 1, backgroundColor: ThemeColors.defaultBackgroundColor },
  caption: { fontSize: 13, lineHeight: 18, color: ThemeColors.contentColor, marginHorizontal: 10, marginTop: 15, marginBottom: 5 },
});
