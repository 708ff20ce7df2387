import type { ReactNode } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { EmptyDrawing, type EmptyKind } from './EmptyDrawing';

interface ListEmptyProps {
  whenRender?: boolean;
  title?: string;
  /** Shown when `title` is empty. */
  contentEl?: ReactNode;
  kind?: EmptyKind;
  /** Loads again, for what can't be pulled down. A tap anywhere on it does so. */
  onRetry?: () => unknown;
}

/** What a list without rows shows. "offline" stands for all that failed to load. */
export function ListEmptyComponent({
  whenRender = true,
  kind,
  title = kind === 'offline' ? '加载失败，请重试' : '暂无数据',
  contentEl,
  onRetry,
}: ListEmptyProps) {
  if (!whenRender) return <View />;
  const content = title ? (
    <>
      <View style={styles.drawing}>
        <EmptyDrawing kind={kind} />
      </View>
      <Text style={styles.title}>{title}</Text>
    </>
  ) : (
    contentEl
  );
  if (!onRetry) return <View style={styles.area}>{content}</View>;
  return (
    <TouchableOpacity style={styles.area} onPress={() => void onRetry()} accessibilityRole="button">
      {content}
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  area: { height: 400, alignItems: 'center', justifyContent: 'center' },
  drawing: { position: 'absolute', top: 72 },
  title: { paddingHorizontal: 30, fontSize: 15, lineHeight: 22, textAlign: 'center', color: ThemeColors.fontGray },
});
