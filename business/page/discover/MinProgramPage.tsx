/*
 * Lists the groups of functions that the server offers and opens the one pressed. The groups are
 * fetched whenever the page appears and after a pull. `functionEntries` decides which entries are
 * listed and where each leads; this page only carries the decision out.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useNavigation } from '@/app/navigation/hooks';
import { useStationId } from '@/app/store/hooks';
import { openMiniProgram } from '@/business/components/webLinks/webLinks';
import { getDefaultAvatar } from '@/business/domain/editionPictures';
import {
  configFunctionAction,
  configPosition,
  type FunctionEntry,
  type FunctionGroup,
} from '@/business/domain/setting/configApi';
import { getH5Url } from '@/business/domain/webAddresses';
import { PullRefresh } from '@/common/components/lists/PullRefresh';
import { FallbackImage } from '@/common/components/media/images';
import { Page } from '@/common/components/page/Page';
import { SettingGroup } from '@/common/components/rows/SettingGroup';
import { destinationOf, listedEntries } from './functionEntries';

/** The functions that the platform offers under "发现". */
export default function MinProgramPage() {
  const userId = useStationId();
  const ask = useAsk();
  const { pushTo } = useNavigation();
  const [groups, setGroups] = useState<FunctionGroup[]>([]);
  const [isRefreshing, setRefreshing] = useState(false);
  // A reply that isn't an array leaves the groups as they are, so a list already shown stays.
  const fetchGroups = async () => {
    const reply = await ask(configFunctionAction, { version: '3', position: configPosition.find });
    if (Array.isArray(reply)) setGroups(reply);
  };
  const { reload } = useLoad(fetchGroups, { onEachAppear: true });

  // The reload starts one second after the pull, and the indicator goes out at that same moment;
  // it isn't tied to the reply.
  const refresh = () => {
    setRefreshing(true);
    setTimeout(() => {
      void reload();
      setRefreshing(false);
    }, 1000);
  };

  // The test for `appId` has to come first, because a mini program's destination has a `url` as
  // well: `{ appId: 'gh', url: 'pages/a' }` would otherwise be taken for a page. The web address
  // is requested only on the press. A destination with neither field, such as LearnPage, is pushed
  // as it stands.
  async function open(entry: FunctionEntry) {
    const to = destinationOf(entry);
    if (!to) return;
    if ('appId' in to) return openMiniProgram(to.appId, to.url);
    return pushTo('url' in to ? { page: to.page, params: { uri: await getH5Url({ url: to.url, userId }) } } : to);
  }

  // An entry without an icon shows the default avatar.
  const rowOf = (entry: FunctionEntry) => ({
    title: entry.functionName,
    leftEl: (
      <FallbackImage
        style={styles.icon}
        source={entry.icon ? { uri: entry.icon } : getDefaultAvatar()}
        defaultSource={getDefaultAvatar()}
      />
    ),
    lineLeftMargin: 15,
    lineRightMargin: 15,
    onPress: () => void open(entry),
  });

  return (
    <Page title="小程序" hasBottomInset>
      <ScrollView refreshControl={<PullRefresh refreshing={isRefreshing} onRefresh={refresh} />}>
        {groups.map((group, index) => (
          <SettingGroup key={index} rows={listedEntries(group).map(rowOf)} />
        ))}
      </ScrollView>
    </Page>
  );
}

const styles = StyleSheet.create({ icon: { width: 24, height: 24, marginLeft: 5, marginRight: 10 } });
