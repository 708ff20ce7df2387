import { useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { getScreenWidth, iosBottom } from '@/common/base/screen';
import { disabledColor, ThemeColors } from '@/common/base/theme';
import { PhotoSourceSheet } from '@/business/components/photos/PhotoSourceSheet';
import type { ActionSheetHandle } from '@/common/components/dialogs/ActionSheetView';
import { FormInputRow } from '@/common/components/inputs/FormInputRow';
import { Icon } from '@/common/components/media/Icon';
import { ResizeImage } from '@/common/components/media/images';
import { KeyboardAwareScroll } from '@/common/components/page/KeyboardAwareScroll';
import { Page } from '@/common/components/page/Page';
import { ThemeButton } from '@/common/components/inputs/ThemeButton';
import { isIos } from '@/native/platform';
import { useNavigation } from '@/app/navigation/hooks';
import { getTargetHostUrl } from '@/app/request/hosts';
import type { CardSide } from './useCardPhotos';
import { useRealname } from './useRealname';

const sides: Record<CardSide, string> = { firstPic: '身份证正面', secondPic: '身份证反面' };

/** Of the letters only a capital X can stand in the number. */
const cardKeyboard = isIos()
  ? ({ keyboardType: 'numbers-and-punctuation' } as const)
  : ({ autoCapitalize: 'characters' } as const);

interface PhotoTileProps {
  title: string;
  photo: { path: string; uploading?: string };
  onPress: () => void;
}

function PhotoTile({ title, photo: { path, uploading }, onPress }: PhotoTileProps) {
  const uri = uploading ?? path;
  return (
    <TouchableOpacity style={styles.photo} onPress={onPress} accessibilityRole="button" accessibilityLabel={title}>
      <View style={styles.tile}>
        {uri ? (
          <ResizeImage style={styles.picture} resizeMode="contain" source={{ uri }} />
        ) : (
          <Icon name="plus" size={40} color={ThemeColors.lightAssistColor} />
        )}
        {uploading && <ActivityIndicator style={styles.uploading} color="white" accessibilityLabel="正在上传" />}
      </View>
      <Text style={styles.caption}>{title}</Text>
    </TouchableOpacity>
  );
}

/** The operator's name and identity card, which inbound work asks for. */
export default function RealnamePage() {
  const form = useRealname();
  const sheet = useRef<ActionSheetHandle>(null);
  const [uploadType, setUploadType] = useState<CardSide>('firstPic');
  const { pushTo } = useNavigation();

  const askForPhoto = (tapped: CardSide) => {
    setUploadType(tapped);
    sheet.current?.show();
  };
  const readAgreement = () => {
    const uri = `${getTargetHostUrl('h5', 'release')}/index.php?m=Home&c=Static&a=privateProtocol`;
    void pushTo({ page: 'WebviewHelper', params: { uri } });
  };

  return (
    <Page title="实名信息">
      <KeyboardAwareScroll contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
        <View style={styles.box}>
          <FormInputRow
            labelTitle="真实姓名"
            inputTextStyle={styles.input}
            inputProps={{ placeholder: '请填写', maxLength: 10, value: form.name, onChangeText: form.setName }}
          />
          <FormInputRow
            labelTitle="身份证号"
            innerBottom={false}
            inputTextStyle={styles.input}
            inputProps={{
              placeholder: '请填写',
              maxLength: 18,
              value: form.cardNo,
              onChangeText: form.setCardNo,
              onBlur: form.leaveCardNo,
              ...cardKeyboard,
            }}
          />
        </View>
        <View style={[styles.box, styles.photos]}>
          {(['firstPic', 'secondPic'] as const).map(name => (
            <PhotoTile key={name} title={sides[name]} photo={form.photos[name]} onPress={() => askForPhoto(name)} />
          ))}
        </View>
        <View style={styles.agreement}>
          <TouchableOpacity
            style={styles.tick}
            onPress={form.toggleAgreed}
            role="checkbox"
            aria-checked={form.userProSelect}
            aria-label="同意协议"
          >
            <Icon name="ok" size={20} color={form.userProSelect ? ThemeColors.getThemeColor() : '#DCDCDC'} />
          </TouchableOpacity>
          <Text style={styles.agreementText}>
            勾选即为您已阅读并同意
            <Text style={styles.link} onPress={readAgreement} accessibilityRole="link">
              《用户隐私协议》
            </Text>
          </Text>
        </View>
        <ThemeButton
          title="提交"
          enabledColor="#FF5E24"
          style={styles.submit}
          titleStyle={styles.submitTitle}
          onPress={form.submit}
        />
      </KeyboardAwareScroll>
      <PhotoSourceSheet ref={sheet} onChoose={source => form.choosePhoto(uploadType, source)} />
    </Page>
  );
}

const styles = StyleSheet.create({
  content: { padding: 10, paddingBottom: iosBottom + 20, gap: 10 },
  box: { paddingHorizontal: 10, borderRadius: 10, backgroundColor: 'white' },
  input: { fontSize: 16, textAlign: 'right' },
  photos: { flexDirection: 'row', justifyContent: 'space-around', paddingVertical: 20 },
  photo: { alignItems: 'center', gap: 10 },
  tile: {
    width: (getScreenWidth() - 100) / 2,
    height: 120,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: disabledColor,
    borderRadius: 4,
    overflow: 'hidden',
  },
  picture: { width: '100%', height: '100%' },
  uploading: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.3)' },
  caption: { fontSize: 14, lineHeight: 20, color: ThemeColors.contentColor },
  agreement: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  tick: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  agreementText: { flexShrink: 1, fontSize: 13, lineHeight: 18, color: ThemeColors.contentColor },
  link: { color: '#006CFF' },
  submit: { width: 270, alignSelf: 'center', borderWidth: 0, borderRadius: 21 },
  submitTitle: { color: 'white' },
});
