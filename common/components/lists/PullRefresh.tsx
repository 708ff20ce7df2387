import type { ComponentProps } from 'react';
import { ThemeColors } from '@/common/base/theme';
import { RefreshControl } from './RefreshControl';

/** The pull-to-refresh control with words, for lists that a page renders itself. */
export function PullRefresh({ refreshing, ...props }: ComponentProps<typeof RefreshControl>) {
  return (
    <RefreshControl
      refreshing={refreshing}
      title={refreshing ? '数据加载中...' : '下拉刷新数据'}
      titleColor={ThemeColors.contentColor}
      tintColor={ThemeColors.darkAssistColor}
      colors={[ThemeColors.darkAssistColor]}
      progressBackgroundColor="white"
      {...props}
    />
  );
}
