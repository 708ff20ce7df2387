import { Image, StyleSheet, Text, TouchableOpacity } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { IconField, type IconFieldProps } from '../fields/IconField';
import type { ImageCaptcha } from '@/business/domain/account/accountApi';

interface CaptchaFieldProps extends IconFieldProps {
  captcha: ImageCaptcha;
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
          <Image style={styles.captcha} source={{ uri: `data:image/jpeg;base64,${captcha.validateCodeImage}` }} />
        </TouchableOpacity>
      }
      {...field}
    />
  );
}

interface SmsCodeFieldProps extends IconFieldProps {
  /** 0 at rest. */
  secondsLeft: number;
  onSend: () => void;
  /** Of the seconds; the theme colour unless given. */
  countdownColor?: string;
}

/** The code that came by SMS, with the button that sends one. */
export function SmsCodeField({ secondsLeft, onSend, countdownColor, ...field }: SmsCodeFieldProps) {
  const color = (secondsLeft && countdownColor) || ThemeColors.getThemeColor();
  return (
    <IconField
      icon="sms"
      placeholder="请输入验证码"
      keyboardType="numeric"
      autoComplete="sms-otp"
      accessory={
        <TouchableOpacity style={styles.send} onPress={onSend} accessibilityRole="button">
          <Text style={[styles.sendTitle, { color }]}>{secondsLeft ? `${secondsLeft}s` : '发送验证码'}</Text>
        </TouchableOpacity>
      }
      {...field}
    />
  );
}

const styles = StyleSheet.create({
  captcha: { width: 100, height: 40, marginRight: 3, borderRadius: 4 },
  send: { minWidth: 100, height: 44, paddingHorizontal: 10, alignItems: 'center', justifyContent: 'center' },
  sendTitle: { fontSize: 16, fontWeight: '700', fontVariant: ['tabular-nums'] },
});
