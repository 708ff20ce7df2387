/*
 * Runs script updates on request and shows their state in a panel with four buttons. A device
 * event or a button starts the work, whose status and progress callbacks fill the hook's state,
 * and the panel renders from that. The component has to stay mounted even while it shows nothing,
 * because it holds the event subscription.
 */
import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { onDeviceEvent } from '@/native/events';
import { ScriptUpdateUtils } from '@/native/modules';
import { useAppSelector } from '../store/hooks';
import {
  describeRunningScript,
  requestCheck,
  updateScript,
  type DownloadProgress,
  type UpdateStatus,
} from './scriptUpdate';

/** Asks for a check; the payload true forces it. */
export const CodePushSyncEventKey = '_CodePushSyncEventKey';

/**
 * The Record type makes the compiler demand a text for each status that is added.
 */
const statusTexts: Record<UpdateStatus, string> = {
  checking: 'Checking for update.',
  downloading: 'Downloading package.',
  awaitingUser: 'Awaiting user action.',
  installing: 'Installing update.',
  upToDate: 'App up to date.',
  ignored: 'Update cancelled by user.',
  installed: 'Update installed and will be applied on restart.',
};
/**
 * After these no more bytes are expected, so the progress line goes. A new final status belongs
 * here too, or the last byte count stays on screen.
 */
const endings: UpdateStatus[] = ['upToDate', 'ignored', 'installed'];

function useScriptUpdates() {
  const [message, setMessage] = useState('');
  const [progress, setProgress] = useState<DownloadProgress>();

  const onStatus = (status: UpdateStatus) => {
    setMessage(statusTexts[status]);
    if (endings.includes(status)) setProgress(undefined);
  };
  // Turns a failure into the message, so the returned promise doesn't reject for a failed `work`
  // and callers may ignore it. An error with an empty message gets the general text.
  const run = async (work: Promise<void>) => {
    try {
      await work;
    } catch (error) {
      setMessage((error as Error).message || 'An unknown error occurred.');
      setProgress(undefined);
    }
  };
  const update = (options?: { atOnce: boolean }) => updateScript({ onStatus, onProgress: setProgress }, options);

  return {
    message,
    progress,
    // `update` is handed over uncalled, so requestCheck decides whether and when it runs;
    // updateAtOnce below goes straight to it.
    check: (isForced?: boolean) => run(requestCheck(update, isForced)),
    updateAtOnce: () => run(update({ atOnce: true })),
    // Handles its own failure instead of going through `run`, so a download's progress line stays.
    showMetadata: () => describeRunningScript().then(setMessage, error => setMessage(`Error: ${error}`)),
  };
}

/** Looks for newer scripts when asked to by event. Takes no room unless its hidden switch is on. */
export function CodePushPanel() {
  const isShown = useAppSelector(state => state.systemInfo.isShowUpdatePanel);
  const { message, progress, check, updateAtOnce, showMetadata } = useScriptUpdates();

  // Stands before the early return, so events are heard while the panel is hidden. Only a payload
  // of exactly true forces the check; the function that onDeviceEvent returns is the effect's
  // cleanup.
  useEffect(() => onDeviceEvent(CodePushSyncEventKey, isForced => void check(isForced === true)), [check]);

  if (!isShown) return null;
  return (
    <View style={styles.panel}>
      <View style={styles.buttons}>
        <PanelButton title="Apply" onPress={() => ScriptUpdateUtils.restartApp()} />
        <PanelButton title="Background" onPress={() => check(true)} />
        <PanelButton title="Foreground" onPress={updateAtOnce} />
        <PanelButton title="Metadata" onPress={showMetadata} />
      </View>
      <Text style={styles.text}>{message}</Text>
      {progress && (
        <Text style={styles.text}>{`${progress.receivedBytes} of ${progress.totalBytes} bytes received`}</Text>
      )}
    </View>
  );
}

function PanelButton({ title, onPress }: { title: string; onPress: () => void }) {
  return (
    <Pressable style={styles.button} onPress={onPress}>
      <Text style={styles.buttonTitle}>{title}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  panel: { paddingTop: 40, paddingHorizontal: 10, paddingBottom: 10, backgroundColor: ThemeColors.lineColor },
  buttons: { flexDirection: 'row', gap: 5 },
  button: {
    flex: 1,
    height: 44,
    borderRadius: 4,
    backgroundColor: 'white',
    alignItems: 'center',
    justifyContent: 'center',
  },
  buttonTitle: { fontSize: 14, color: ThemeColors.titleColor },
  text: { marginTop: 10, fontSize: 13, lineHeight: 18, color: ThemeColors.contentColor },
});
