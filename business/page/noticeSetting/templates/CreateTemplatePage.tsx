/*
 * Edits one template in a native view and shows a preview before anything is saved. check reads
 * the text from the editor, tests it and keeps it in submitted; the dialog previews that text, and
 * save sends it without reading the editor again. The same page adds and changes templates,
 * depending on whether modifyInfo has keys, and offers deletion just for an existing one. It
 * closes after a save or a deletion has succeeded.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useAsk } from '@/app/hooks/useAsk';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useClosePage } from '@/app/navigation/useClosePage';
import { useAppSelector, useStationId } from '@/app/store/hooks';
import { Toast } from '@/common/base/toast';
import { ThemeButton } from '@/common/components/inputs/ThemeButton';
import { ScrollPage } from '@/common/components/page/Page';
import { SmstemplateView } from '@/native/SmsTemplateView';
import { deleteSmsTemplateAction, updateSmsTemplateAction } from '@/business/domain/template/templateApi';
import type { NoticeTemplate } from '@/business/domain/types/template';
import { PreviewDialog } from './PreviewDialog';
import { complaintAbout, previewOf, templateKind, type TempType } from './templateTexts';
import { useEditorText } from './useEditorText';

interface CreateTemplateParams {
  templateSince: string;
  /** Empty for a new template. */
  modifyInfo: NoticeTemplate;
  tempType: TempType;
}

/** Writes, changes or deletes a template of the station's own. */
export default function CreateTemplatePage({ templateSince, modifyInfo, tempType }: CreateTemplateParams) {
  const userInfo = useAppSelector(({ user }) => user.userInfo);
  const userId = useStationId();
  const ask = useAsk();
  const close = useClosePage();
  const [submitted, setSubmitted] = useState('');
  const [showsPreview, setShowsPreview] = useState(false);

  // An empty object, as the "+" of the list passes it, means a new template. Any key at all makes
  // it a change of an existing one.
  const isEditing = Object.keys(modifyInfo).length > 0;
  const { templateId = '', templateContent = '' } = modifyInfo;
  // These options feed both the hook that reads the text and the native view, whose copy has
  // actionType replaced by "sms". isArriveStation goes over as the string "true" or "false".
  const options = {
    isArriveStation: String(templateSince === templateKind.arrival),
    actionType: isEditing ? 'modify' : 'add',
    tempType,
    templateContent,
    professional: String(userInfo.professional),
  };
  const readText = useEditorText(options);

  // Ends quietly when the editor yields no string. A complaint is shown as a toast, and then
  // neither submitted nor the dialog changes, so save can't be reached with a text that was turned
  // down.
  const check = useSubmit(async () => {
    const text = await readText();
    if (typeof text !== 'string') return;
    const complaint = complaintAbout(text, tempType, userInfo);
    if (complaint) return Toast.showShortCenter(complaint);
    setSubmitted(text);
    setShowsPreview(true);
  });
  // Hides the dialog before the request. Since close comes after the await, a failed save leaves
  // the user in the editor with the page still open.
  const save = useSubmit(async () => {
    setShowsPreview(false);
    await ask(updateSmsTemplateAction, {
      templateCreateUser: userId,
      templateSince,
      templateContent: submitted,
      templateId,
    });
    close();
    return 'done';
  });
  // Needs the templateId from modifyInfo, so it makes sense just while editing, the one case in
  // which its button is rendered.
  const remove = useSubmit(async () => {
    await ask(deleteSmsTemplateAction, { templateId, userId });
    Toast.showShortCenter('删除成功');
    close();
    return 'done';
  });

  return (
    <ScrollPage
      title={`${isEditing ? '修改' : '添加'}${tempType === 'sms' ? '短信模板' : '语音模板'}`}
      footer={
        <PreviewDialog
          visible={showsPreview}
          tempType={tempType}
          text={previewOf(submitted, userInfo)}
          buttons={[{ text: '编辑' }, { text: '保存', onPress: save }]}
          onCancel={() => setShowsPreview(false)}
        />
      }
    >
      <SmstemplateView style={styles.editor} sms={JSON.stringify({ ...options, actionType: 'sms' })} />
      <ThemeButton title="确认添加" style={styles.save} titleStyle={styles.saveTitle} onPress={check} />
      {isEditing && <ThemeButton title="删除" style={styles.remove} onPress={remove} />}
    </ScrollPage>
  );
}

const styles = StyleSheet.create({
  editor: { height: 250, marginTop: 10 },
  save: { marginTop: 30, marginHorizontal: 15 },
  saveTitle: { color: 'white' },
  remove: { marginTop: 15, marginHorizontal: 15, borderWidth: 1, backgroundColor: 'white' },
});
