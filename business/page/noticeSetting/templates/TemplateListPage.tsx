/*
 * Renders a template list for SMS or voice, with a preview dialog and the ways into the editor.
 * The caller supplies the list from useTemplates, decides through isOwn which templates may be
 * edited and handles a choice in choose. The component itself remembers just which template is
 * previewed and whether the dialog shows. The "+", a press on a row and the dialog's 编辑 button all
 * reach CreateTemplatePage through edit.
 */
import { useState, type ReactNode } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { useNavigation } from '@/app/navigation/hooks';
import { useAppSelector } from '@/app/store/hooks';
import { iosBottom } from '@/common/base/screen';
import { StateColors, ThemeColors } from '@/common/base/theme';
import { Toast } from '@/common/base/toast';
import { PullRefresh } from '@/common/components/lists/PullRefresh';
import { Icon } from '@/common/components/media/Icon';
import { NavRightButton } from '@/common/components/page/NavBar';
import { Page } from '@/common/components/page/Page';
import { settings } from '@/settings';
import type { NoticeTemplate } from '@/business/domain/types/template';
import { PreviewDialog } from './PreviewDialog';
import { TemplateRow } from './TemplateRow';
import { previewOf, type TempType } from './templateTexts';
import type { useTemplates } from './useTemplates';

/**
 * For voice the number of messages is fixed at 1, while undefined lets PreviewDialog work it out
 * from the text. notEditable is no prop of the dialog, so it is taken out before the rest is
 * spread.
 */
const previews = {
  sms: { title: '短信预览', count: undefined, notEditable: '系统模板无法修改' },
  voice: { title: '语音预览', count: 1, notEditable: '系统模板不允许修改' },
};

interface TemplateListPageProps {
  title: string;
  tempType: TempType;
  templateSince: string;
  list: ReturnType<typeof useTemplates>;
  /** Shows the "+" and the hours of the review. */
  canAdd: boolean;
  isOwn: (template: NoticeTemplate) => boolean;
  choose: (template: NoticeTemplate) => void;
  tabs?: ReactNode;
  /** Above the templates. */
  children?: ReactNode;
}

/** The list of SMS templates and that of voice templates. */
export function TemplateListPage({
  title,
  tempType,
  templateSince,
  list,
  canAdd,
  isOwn,
  choose,
  tabs,
  children,
}: TemplateListPageProps) {
  const userInfo = useAppSelector(({ user }) => user.userInfo);
  const { pushTo } = useNavigation();
  // Kept apart from showsPreview, so hiding the dialog leaves its text in place. The empty object
  // stands for no preview so far.
  const [previewed, setPreviewed] = useState<NoticeTemplate>({});
  const [showsPreview, setShowsPreview] = useState(false);
  const { notEditable, ...preview } = previews[tempType];

  // The template is passed on as it is, and its keys tell the editor whether to change or to add.
  const edit = (modifyInfo: NoticeTemplate) =>
    void pushTo({ page: 'CreateTemplatePage', params: { templateSince, modifyInfo, tempType } });
  // For a template that isn't the station's own, a toast appears and the dialog stays open.
  // Otherwise the dialog is hidden before the push, so it isn't still open when the user comes
  // back.
  const editPreviewed = () => {
    if (!isOwn(previewed)) return Toast.showShortBottom(notEditable);
    setShowsPreview(false);
    edit(previewed);
  };
  const plus = <Icon name="plus" size={24} color={ThemeColors.titleColor} aria-label="添加模板" />;

  // A press on a row edits an own template and just shows a toast for a system one. The index
  // serves as key when a template has no templateId. The same isOwn decides whether a row shows
  // its review, so the two can't disagree.
  return (
    <Page title={title} right={canAdd && <NavRightButton contentEl={plus} onPress={() => edit({})} />}>
      {tabs}
      {canAdd && (
        <Text style={styles.strip}>
          客服审核时间为早8:00-晚8:00，如需立刻使用请将短信模板ID告 知客服进行审核。审核电话：
          <Text style={[styles.phone, { color: ThemeColors.getThemeColor() }]}>{settings.customerServicePhone}</Text>
        </Text>
      )}
      <ScrollView
        contentContainerStyle={styles.content}
        refreshControl={<PullRefresh refreshing={list.isRefreshing} onRefresh={list.refresh} />}
      >
        {children}
        {list.templates.map((template, index) => (
          <TemplateRow
            key={template.templateId ?? index}
            template={template}
            tempType={tempType}
            showsReview={isOwn(template)}
            onPress={() => (isOwn(template) ? edit(template) : Toast.showShortCenter('系统模板无法修改和删除'))}
            onChoose={() => choose(template)}
            onPreview={() => {
              // React batches both updates of this handler into one render, so the dialog opens
              // with the text of the pressed template and not with the one before.
              setPreviewed(template);
              setShowsPreview(true);
            }}
          />
        ))}
      </ScrollView>
      <PreviewDialog
        {...preview}
        visible={showsPreview}
        tempType={tempType}
        text={previewOf(previewed.templateContent ?? '', userInfo)}
        buttons={[{ text: '编辑', onPress: editPreviewed }, { text: '好的' }]}
        onCancel={() => setShowsPreview(false)}
      />
    </Page>
  );
}

/**
 * flexGrow stretches short content to the height of the scroll view, and the bottom padding keeps
 * the last row 20 above the space that iosBottom reserves.
 */
const styles = StyleSheet.create({
  strip: {
    padding: 10,
    fontSize: 13,
    lineHeight: 18,
    color: StateColors.warning.text,
    backgroundColor: StateColors.warning.tint,
  },
  phone: { fontWeight: '700' },
  content: { flexGrow: 1, paddingBottom: 20 + iosBottom },
});
