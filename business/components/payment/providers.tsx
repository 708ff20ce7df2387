import { StyleSheet, Text, View } from 'react-native';
import { decrypt } from '@/app/request/cipher';
import { Icon } from '@/common/components/media/Icon';
import { needEntryType } from '@/business/domain/codes';

/** The provider to whose accounts a balance is paid out. */
export const payoutLabel = () => String(decrypt(needEntryType.typeOne));

export function ProviderLogo({ provider = 'alipay' }: { provider?: 'alipay' | 'wechat' }) {
  return (
    <View aria-hidden style={[styles.disc, provider === 'wechat' && styles.wechat]}>
      {provider === 'wechat' ? <Icon name="chat" size={18} /> : <Text style={styles.letter}>{payoutLabel()[0]}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  disc: {
    width: 27,
    height: 27,
    borderRadius: 14,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#1677FF',
  },
  wechat: { backgroundColor: '#07A050' },
  letter: { fontSize: 14, lineHeight: 20, fontWeight: '700', color: 'white', includeFontPadding: false },
});
