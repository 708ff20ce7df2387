/*
 * Draws the two inputs of an SMS check, the captcha and the code, each an `IconField` with a
 * button as its accessory. Neither keeps any state: `CodeFields` wires both to one
 * `SmsVerification`, which holds the texts, the picture and the countdown. Each component spreads
 * the caller's props last, so these win over its defaults.
 */
import { Image, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { IconField, type IconFieldProps } from '../fields/IconField';
import type { ImageCaptcha } from '@/business/domain/account/accountApi';
import type { SmsVerification } from './useSmsVerification';

interface CaptchaFieldProps extends IconFieldProps {
  /** Without one its place stays empty. */
  captcha?: ImageCaptcha;
  /**
   * Also reached while no picture is there: the empty box has the picture's size and takes taps.
   */
  onRenew: () => void;
}

/** The captcha beside what the user reads in it; a tap on the picture asks for another. */
export function CaptchaField({ captcha, onRenew, ...field }: CaptchaFieldProps) {
  return (
    <IconField
      icon="picture"
      placeholder="请输入图形验证码"
      autoCapitalize="none"
      autoCorrect={false}
      accessory={
        <TouchableOpacity onPress={onRenew} accessibilityRole="button" accessibilityLabel="换一张图形验证码">
          {captcha ? (
            <Image
              style={styles.captcha}
              source={{ uri: `data:image/jpeg;base64,${captcha.validateCodeImage ?? ''}` }}
            />
          ) : (
            <View style={styles.captcha} />
          )}
        </TouchableOpacity>
      }
      {...field}
    />
  );
}

interface SmsCodeFieldProps extends IconFieldProps {
  /** 0 at rest. */
  secondsLeft: number;
  /**
   * Called on taps during the countdown too, as the button isn't disabled then.
   */
  onSend: () => void;
  /** Of the seconds; the theme colour unless given. */
  countdownColor?: string;
  /**
   * Gives way to the seconds while they run: 30 reads as 30s, and 0 brings the title back.
   */
  sendTitle?: string;
  isOutlined?: boolean;
}

/** The code that came by SMS, with the button that sends one. */
export function SmsCodeField({
  secondsLeft,
  onSend,
  countdownColor,
  sendTitle = '发送验证码',
  isOutlined,
  ...field
}: SmsCodeFieldProps) {
  // At 0 the first part is falsy, so the theme colour holds at rest even when `countdownColor` is
  // given. The outline takes the same colour as the text.
  const color = (secondsLeft && countdownColor) || ThemeColors.getThemeColor();
  return (
    <IconField
      icon="sms"
      placeholder="请输入验证码"
      keyboardType="numeric"
      autoComplete="sms-otp"
      accessory={
        <TouchableOpacity
          style={[styles.send, isOutlined && [styles.outlined, { borderColor: color }]]}
          onPress={onSend}
          accessibilityRole="button"
        >
          <Text style={[styles.sendTitle, { color }]}>{secondsLeft ? `${secondsLeft}s` : sendTitle}</Text>
        </TouchableOpacity>
      }
      {...field}
    />
  );
}

interface CodeFieldsProps {
  check: SmsVerification;
  /**
   * Spread after the wiring to `check`, so a `value` or `onChangeText` given here replaces that of
   * the verification.
   */
  captchaField?: Partial<CaptchaFieldProps>;
  codeField?: Partial<SmsCodeFieldProps>;
}

/** Both fields of one verification. */
export const CodeFields = ({ check, captchaField, codeField }: CodeFieldsProps) => (
  <>
    <CaptchaField
      captcha={check.captcha}
      onRenew={check.renewCaptcha}
      value={check.captchaText}
      onChangeText={check.setCaptchaText}
      {...captchaField}
    />
    <SmsCodeField
      secondsLeft={check.verifyCodeSeconds}
      onSend={check.sendCode}
      value={check.verifyCode}
      onChangeText={check.setVerifyCode}
      {...codeField}
    />
  </>
);

/**
 * `outlined` is laid over `send`, so its height of 40 and padding of 5 replace 44 and 10.
 */
const styles = StyleSheet.create({
  captcha: { width: 100, height: 40, marginRight: 3, borderRadius: 4 },
  send: { minWidth: 100, height: 44, paddingHorizontal: 10, alignItems: 'center', justifyContent: 'center' },
  outlined: { height: 40, marginRight: 3, paddingHorizontal: 5, borderWidth: 1, borderRadius: 4 },
  sendTitle: { fontSize: 16, fontWeight: '700', fontVariant: ['tabular-nums'] },
});
