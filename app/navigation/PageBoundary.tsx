/*
 * Keeps a render error inside the page where it happened and offers a way out. When a child
 * throws, React first takes the failed state from getDerivedStateFromError, then calls
 * componentDidCatch to report the error. Until a retry clears that state, render shows the message
 * and buttons in place of the children. Errors in event handlers or promises don't come through
 * here.
 */
import { Component, type ReactNode } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { reportRenderError } from '@/native/reportRenderError';

interface Props {
  /** Absent where nothing lies below. */
  onBack?: () => void;
  children: ReactNode;
}

function Choice({ title, onPress }: { title: string; onPress: () => void }) {
  // Read at each render, while the styles below are built once.
  const color = ThemeColors.getThemeColor();
  return (
    <TouchableOpacity role="button" style={[styles.button, { borderColor: color }]} onPress={onPress}>
      <Text style={[styles.text, { color }]}>{title}</Text>
    </TouchableOpacity>
  );
}

/** A page that throws while it renders takes nothing else with it. */
export class PageBoundary extends Component<Props, { hasFailed: boolean }> {
  override state = { hasFailed: false };

  /**
   * Runs while React renders, so it must stay free of side effects; reporting waits for
   * componentDidCatch.
   */
  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  override componentDidCatch(error: unknown) {
    reportRenderError(error);
  }

  override render() {
    const { onBack, children } = this.props;
    // The failed children are unmounted, so a retry mounts them afresh, without their former
    // state.
    if (!this.state.hasFailed) return children;
    return (
      <View style={styles.page}>
        <Text style={styles.text}>页面出错了</Text>
        <View style={styles.choices}>
          {onBack && <Choice title="返回" onPress={onBack} />}
          <Choice title="重试" onPress={() => this.setState({ hasFailed: false })} />
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 24 },
  text: { fontSize: 16, lineHeight: 22, color: ThemeColors.contentColor },
  choices: { flexDirection: 'row', gap: 16 },
  button: { width: 112, height: 44, borderWidth: 1, borderRadius: 22, alignItems: 'center', justifyContent: 'center' },
});
