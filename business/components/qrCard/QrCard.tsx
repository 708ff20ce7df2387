import type { ReactNode, Ref } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { getIconQrLogo, getLogo } from '@/business/domain/editionPictures';
import { QrCode } from '@/common/components/media/QrCode';

interface Props {
  /** For `saveCard` and `shareCard`. */
  ref?: Ref<View>;
  value: string;
  /** Under the code, in its white box. */
  caption?: string;
  /** Under the box, in white. */
  footer?: string;
  logoSize?: { width: number; height: number };
  /** Between the logo and the orange ground. */
  children?: ReactNode;
}

/** A station's code as customers see it: the edition's logo above an orange ground. */
export const QrCard = ({ ref, value, caption, footer, logoSize, children }: Props) => (
  <View ref={ref} collapsable={false} style={styles.card}>
    <Image style={[styles.logo, logoSize]} source={getLogo()} resizeMode="contain" />
    {children}
    <View style={styles.ground}>
      <View style={styles.box}>
        <QrCode value={value} size={181} logo={getIconQrLogo()} />
        {!!caption && <Text style={styles.caption}>{caption}</Text>}
      </View>
      {!!footer && <Text style={styles.footer}>{footer}</Text>}
    </View>
  </View>
);

const styles = StyleSheet.create({
  card: { width: 300, alignSelf: 'center', backgroundColor: 'white' },
  logo: { width: 180, height: 44, marginVertical: 18, alignSelf: 'center' },
  ground: { alignItems: 'center', paddingVertical: 28, paddingHorizontal: 16, gap: 18, backgroundColor: '#FA6915' },
  box: { padding: 20, gap: 12, borderRadius: 10, backgroundColor: 'white' },
  caption: { fontSize: 14, lineHeight: 20, textAlign: 'center', color: '#333333' },
  footer: { fontSize: 16, lineHeight: 22, fontWeight: '700', textAlign: 'center', color: 'white' },
});
