/*
 * Turns raw input into address data through two server actions: the entry's text goes to one and
 * its answer to the form's takeParsedText, a picture goes to the other and its answer to
 * takeRecognised. Speech makes no recognition request here; its words land in the same text entry,
 * from which parse can send them. That entry belongs to the form, and the hook subscribes to it,
 * so the block renders again when it changes.
 */
import { useRef, useSyncExternalStore } from 'react';
import { ensurePermissions } from '@/app/device/permissions';
import { getEditCropedImageBase64, getPictureCamera, getPictureImageLibrary } from '@/app/device/photos';
import { useSubmit } from '@/app/hooks/useSubmit';
import { generalInputActionName, photoDistinguishActionName } from '@/business/domain/sendOrder/sendApi';
import { useSpeech } from '@/app/voice/useSpeech';
import { PhotoSourceSheet } from '@/business/components/photos/PhotoSourceSheet';
import type { PhotoSource } from '@/business/components/photos/usePhotoUpload';
import { getScreenWidth } from '@/common/base/screen';
import type { ActionSheetHandle } from '@/common/components/dialogs/ActionSheetView';
import { VoiceDialog } from '@/common/components/dialogs/VoiceDialog';
import { filePath } from '@/native/files';
import { useSendService } from '../useSendService';
import type { OrderForm } from './OrderForm';
import type { Party } from './parties';

/** As Base64; empty when the user cancels. */
async function pickPicture(source: PhotoSource) {
  let uri = '';
  const pick = source === 'choiceFromCamera' ? getPictureCamera : getPictureImageLibrary;
  // The picture arrives through the callback, and uri is read after the await; it stays empty if
  // the callback never ran.
  await pick(picture => (uri = picture.uri), { cameraType: 'back', quality: 0.9, maxWidth: 1280, maxHeight: 1280 });
  const cropFrame = { width: getScreenWidth(), height: 100, isFreeStyle: true };
  // An empty uri is returned as it is, so the cropper doesn't open after a cancelled pick.
  return uri && (await getEditCropedImageBase64({ path: filePath(uri), cropFrame })).cropedImage;
}

/** Fills a party from a text, a photo or speech. The block renders `dialogs`. */
export function useRecognition(party: Party, form: OrderForm) {
  const send = useSendService();
  const speech = useSpeech('noCheck');
  const entry = form.smartEntries[party];
  const { isSmart, parseInfo } = useSyncExternalStore(entry.subscribe, entry.getState);
  const voiceText = useRef('');
  const photoSheet = useRef<ActionSheetHandle>(null);
  // Sender is 2 and receiver 1 here, the reverse of customerTypes in parties.ts, so the two
  // codings can't share a constant.
  const type = party === 'sender' ? 2 : 1;

  const parse = useSubmit(async () => {
    if (!parseInfo) return;
    // The form gets the very text that was sent, even if the entry changed during the request; a
    // missing answer becomes an empty object.
    form.takeParsedText(party, parseInfo, (await send(generalInputActionName, { word: parseInfo, type })) ?? {});
  });

  const readPhoto = async (base64PcData: string) =>
    form.takeRecognised(party, (await send(photoDistinguishActionName, { base64PcData, type })) ?? {});
  const sendPhoto = useSubmit(readPhoto);
  const choosePhoto = async (source: PhotoSource) => {
    // The permission comes first: when it is refused the picker doesn't open, and nothing is sent.
    const picture = (await ensurePermissions('Camera')) && (await pickPicture(source));
    if (picture) sendPhoto(picture);
  };

  const listen = async () => {
    if (!(await ensurePermissions('audio'))) return;
    // Cleared so that a session in which nothing is heard doesn't end with the words of the
    // previous one.
    voiceText.current = '';
    await speech.start(text => (voiceText.current = text));
  };
  const endSpeech = () => {
    const understood = voiceText.current;
    entry.show(true);
    entry.enter(understood);
    // The final sentence may come later, so entry.state is read at that moment; parseInfo from
    // this render would be out of date.
    speech.finish(sentence => entry.state.parseInfo === understood && entry.enter(sentence)); // typed text stays
  };

  const dialogs = (
    <>
      <PhotoSourceSheet ref={photoSheet} cameraText="拍照" albumText="从相册选择" onChoose={choosePhoto} />
      <VoiceDialog
        {...speech.dialog}
        hint="请依次读出详细地址(含省市区),姓名,电话"
        onDismiss={speech.abort}
        onDone={endSpeech}
      />
    </>
  );
  return {
    isSmart,
    setSmart: entry.show,
    parseInfo,
    setParseInfo: entry.enter,
    parse,
    listen,
    askForPhoto: () => photoSheet.current?.show(),
    dialogs,
  };
}
