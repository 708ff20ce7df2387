/*
 * Collects one piece of feedback from the station and sends it. Type, content, contact number and
 * uploaded pictures sit in local state; the two action sheets are opened through refs and write
 * their choices back into that state. Submitting runs the checks in a fixed order, type first and
 * then the text fields through objectionTo, and stops at the first problem with a toast. Only
 * after the request has resolved does the success alert appear, and its button closes the page.
 */
import { useRef, useState } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { ensurePermissions } from '@/app/device/permissions';
import { useAsk } from '@/app/hooks/useAsk';
import { useSubmit } from '@/app/hooks/useSubmit';
import { usePageFocus } from '@/app/navigation/hooks';
import { useClosePage } from '@/app/navigation/useClosePage';
import { useAppSelector } from '@/app/store/hooks';
import { PhotoSourceSheet } from '@/business/components/photos/PhotoSourceSheet';
import { usePhotoUpload, type PhotoSource } from '@/business/components/photos/usePhotoUpload';
import { ThemeColors } from '@/common/base/theme';
import { AppAlert, Toast } from '@/common/base/toast';
import { ActionSheetView, type ActionSheetHandle } from '@/common/components/dialogs/ActionSheetView';
import { BaseTextInput } from '@/common/components/inputs/BaseTextInput';
import { FormInputRow } from '@/common/components/inputs/FormInputRow';
import { Icon } from '@/common/components/media/Icon';
import { ResizeImage } from '@/common/components/media/images';
import { FooterButton } from '@/common/components/page/FooterButton';
import { KeyboardAwareScroll } from '@/common/components/page/KeyboardAwareScroll';
import { Page } from '@/common/components/page/Page';
import { Spacer } from '@/common/components/rows/lines';
import { SettingRow } from '@/common/components/rows/SettingRow';
import { addFeedBackAction, type FeedBack } from '@/business/domain/feedbackApi';
import { feedbackType, objectionTo } from './feedback';

/**
 * Used twice: the add tile disappears once this many pictures are held, and addPicture cuts the
 * list to this length. The hint text on the page names the number 3 separately, so change both
 * together.
 */
const mostPictures = 3;
/**
 * Integer-like keys are enumerated first in ascending order, so the sheet shows types 1 to 4 and
 * then cancel. The cancel entry exists only here; feedbackType itself stays a pure list of types
 * that can be sent.
 */
const typeOptions = Object.entries({ ...feedbackType, cancel: '取消' }).map(([key, name]) => ({ key, name }));

/** Writes to the platform. */
export default function FeedBackPage() {
  // The empty defaults keep both values strings while the store has no user info. userId is
  // renamed because the request expects it as stationId.
  const { userId: stationId = '', userMobile = '' } = useAppSelector(({ user }) => user.userInfo);
  const ask = useAsk();
  const close = useClosePage();
  const photos = usePhotoUpload({ asksBefore: [], onEachAppear: true });
  // The permission is requested when the page appears rather than when a picture is added; void
  // drops the promise, so rendering and typing don't wait for the answer.
  usePageFocus({ componentWillAppear: () => void ensurePermissions('Camera') });
  const types = useRef<ActionSheetHandle>(null);
  const sources = useRef<ActionSheetHandle>(null);
  // Stays undefined until a type is picked. The row then shows its prompt, and submit refuses to
  // go on.
  const [type, setType] = useState<FeedBack['type']>();
  const [content, setContent] = useState('');
  // The stored mobile number is only the starting value. useState reads it on the first render, so
  // a later change in the store doesn't overwrite what the user has typed.
  const [contact, setContact] = useState(userMobile);
  // Holds what pickAndUpload returned for each picture. The same strings serve as image sources in
  // the tiles and as the annex of the request.
  const [pictures, setPictures] = useState<string[]>([]);

  const addPicture = async (source: PhotoSource) => {
    // A falsy result means there is no picture to add, and the list stays as it is.
    const picture = await photos.pickAndUpload(source);
    // The updater form appends to the latest list, which may have changed while the upload was
    // running. The slice keeps the limit even if several uploads overlap: with two pictures held
    // and two more arriving, the list becomes three and the last arrival is dropped.
    if (picture) setPictures(last => [...last, picture].slice(0, mostPictures));
  };

  const submit = useSubmit(async () => {
    // This check also narrows type for the request below. It has to come first because objectionTo
    // looks at content and contact only.
    if (!type) return Toast.showShortBottom('请选择投诉类型~');
    const objection = objectionTo({ content, contact });
    if (objection) return Toast.showShortBottom(objection);
    // Awaited so that a rejected request leaves the function here, before the success alert.
    // Without pictures the annex goes out as an empty string instead of an empty array.
    await ask(addFeedBackAction, { stationId, type, content, contact, annex: pictures.length ? pictures : '' });
    // The page closes from the button, not right after the request, so the message stays in view
    // until it is confirmed.
    AppAlert.alert('', '您已成功提交，我们会如实反馈，尽快处理！', [{ text: '确定', onPress: close }]);
    // Reached only when the request went through; the refusals above return the result of their
    // toast call instead.
    return 'done';
  });

  // A text consisting of a single newline is ignored, so pressing return in the empty field leaves
  // content empty and objectionTo still refuses it. Pictures are keyed and removed by position,
  // which lets the same address appear twice without both being deleted. The sheets stay mounted
  // next to the form because their refs must be set before show() can work.
  return (
    <Page title="意见反馈">
      <Spacer />
      <KeyboardAwareScroll style={styles.form} keyboardShouldPersistTaps="handled">
        <SettingRow
          title="反馈类型"
          value={type ? feedbackType[type] : '请选择反馈类型'}
          onPress={() => types.current?.show()}
        />
        <View style={styles.block}>
          <Text style={styles.label}>反馈内容</Text>
          <BaseTextInput
            style={styles.content}
            placeholder="请输入您的反馈内容"
            multiline
            maxLength={1000}
            value={content}
            onChangeText={text => text !== '\n' && setContent(text)}
          />
          <Text style={styles.label}>
            上传附件 <Text style={styles.hint}>支持JPG,PNG的图片格式，最多支持3张</Text>
          </Text>
          <View style={styles.tiles}>
            {pictures.length < mostPictures && (
              <TouchableOpacity
                style={styles.tile}
                onPress={() => sources.current?.show()}
                accessibilityRole="button"
                accessibilityLabel="添加图片"
              >
                <Icon name="plus" color={ThemeColors.fontGray} />
              </TouchableOpacity>
            )}
            {pictures.map((uri, index) => (
              <View key={index}>
                <ResizeImage style={styles.tile} source={{ uri }} />
                <TouchableOpacity
                  style={styles.remove}
                  hitSlop={11}
                  onPress={() => setPictures(last => last.filter((_, at) => at !== index))}
                  accessibilityRole="button"
                  accessibilityLabel="删除图片"
                >
                  <Icon name="ios-close-circle" size={22} color={ThemeColors.contentColor} />
                </TouchableOpacity>
              </View>
            ))}
          </View>
        </View>
        <Spacer />
        <FormInputRow
          labelTitle="联系电话"
          style={styles.contactRow}
          inputTextStyle={styles.contact}
          innerBottom={false}
          inputProps={{
            placeholder: '请输入您的电话号码',
            keyboardType: 'numeric',
            value: contact,
            onChangeText: setContact,
          }}
        />
      </KeyboardAwareScroll>
      <FooterButton title="提交" onPress={submit} />
      <ActionSheetView
        ref={types}
        options={typeOptions}
        onPress={key => key !== 'cancel' && setType(key as FeedBack['type'])}
      />
      <PhotoSourceSheet ref={sources} onChoose={addPicture} />
    </Page>
  );
}

/**
 * The add button and the thumbnails share the 70-point tile, so the row keeps its rhythm as
 * pictures come and go. The remove icon overhangs the corner by 8; its 22-point size plus a
 * hitSlop of 11 on both sides gives a touch area of 44.
 */
const styles = StyleSheet.create({
  form: { flex: 1 },
  block: { gap: 10, paddingHorizontal: 10, paddingVertical: 15, backgroundColor: 'white' },
  label: { fontSize: 15, lineHeight: 22, color: ThemeColors.titleColor },
  hint: { fontSize: 12, color: ThemeColors.contentColor },
  content: {
    height: 150,
    marginBottom: 5,
    padding: 10,
    borderRadius: 4,
    fontSize: 15,
    textAlignVertical: 'top',
    backgroundColor: ThemeColors.inputBgColor,
  },
  tiles: { flexDirection: 'row', gap: 15 },
  tile: {
    width: 70,
    height: 70,
    borderRadius: 4,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: ThemeColors.inputBgColor,
  },
  remove: { position: 'absolute', top: -8, right: -8 },
  contactRow: { paddingHorizontal: 10, backgroundColor: 'white' },
  contact: { fontSize: 16, textAlign: 'right' },
});
