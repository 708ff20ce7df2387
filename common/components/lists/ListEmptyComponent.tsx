import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { EmptyDrawing, type EmptyKind } from './EmptyDrawing';

interface ListEmptyProps {
  whenRender?: boolean;
  title?: string;
  /** Shown when `title` is empty. */
  contentEl?: ReactNode;
  kind?: EmptyKind;
}

/** What a list without rows shows. */
export function ListEmptyComponent({ whenRender = true, title = '暂无数据', contentEl, kind }: ListEmptyProps) {
  if (!whenRender) return <View />;
  return (
    <View style={styles.area}>
      {title ? (
        <>
          <View style={styles.drawing}>
            <EmptyDrawing kind={kind} />
          </View>
          <Text style={styles.title}>{title}</Text>
        </>
      ) : (
        contentEl
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  area: { height: 400, alignItems: 'center', justifyContent: 'center' },
  drawing: { position: 'absolute', top: 72 },
  title: { paddingHorizontal: 30, fontSize: 15, lineHeight: 22, textAlign: 'center', color: ThemeColors.fontGray },
});
