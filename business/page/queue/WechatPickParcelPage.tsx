import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useClosePage } from '@/app/navigation/useClosePage';
import { useActions, useAppSelector, useStationId } from '@/app/store/hooks';
import { settingWechatPickParcel } from '@/business/domain/codes';
import { queryWechatPickParcelAction } from '@/business/domain/setting/settingLoaders';
import { setWechatPickParcelAction } from '@/business/domain/setting/settingSavers';
import { iosBottom } from '@/common/base/screen';
import { ThemeColors } from '@/common/base/theme';
import { Toast } from '@/common/base/toast';
import { BaseTextInput } from '@/common/components/inputs/BaseTextInput';
import { keepsFocus } from '@/common/components/inputs/fieldText';
import { ThemeButton } from '@/common/components/inputs/ThemeButton';
import { ListEmptyComponent } from '@/common/components/lists/ListEmptyComponent';
import { Icon } from '@/common/components/media/Icon';
import { KeyboardAwareScroll } from '@/common/components/page/KeyboardAwareScroll';
import { Page } from '@/common/components/page/Page';
import { SettingGroup } from '@/common/components/rows/SettingGroup';
import { faultOf, feesOf, refusalOf, textsOf, type FeeField, type FeeTexts } from './feeFields';

const { openSend, closeSend } = settingWechatPickParcel;

/** Whether customers who queue by WeChat pay for the keeping of their parcels, and how much. */
export default function WechatPickParcelPage() {
  const userId = useStationId();
  const saved = useAppSelector(({ setting }) => setting.settingData.wechatPickParcel);
  const { load } = useActions({ load: queryWechatPickParcelAction });
  const { hasFailed, reload } = useLoad(async () => saved ?? load({ userId }));
  // Beneath what was pressed and typed here shows what is saved, also when that comes late.
  const [pressed, setPressed] = useState<boolean>();
  const [typed, setTyped] = useState<Partial<FeeTexts>>({});
  const isShowOpenSend = pressed ?? saved?.status === openSend;
  const texts = { ...textsOf(saved?.serviceValue), ...typed };
  const [focused, setFocused] = useState<FeeField>();
  const ask = useAsk();
  const closePage = useClosePage();

  const save = useSubmit(async (charges: boolean) => {
    const refusal = charges && refusalOf(texts, focused);
    if (refusal) return Toast.showShortCenter(refusal);
    setPressed(charges);
    const change = charges ? { wechatPickParcel: openSend, ...feesOf(texts) } : { wechatPickParcel: closeSend };
    await ask(setWechatPickParcelAction, { userId, ...change });
    closePage();
    return 'done';
  });

  const type = (name: FeeField, text: string) => setTyped(last => ({ ...last, [name]: text }));
  const leave = (name: FeeField) => {
    setFocused(last => (last === name ? undefined : last));
    const fault = faultOf(name, texts[name]);
    if (!fault) return;
    Toast.showShortCenter(fault);
    type(name, '');
  };
  const field = (name: FeeField, label: string) => (
    <BaseTextInput
      style={styles.field}
      value={texts[name]}
      placeholder="0"
      accessibilityLabel={label}
      keyboardType={name === 'durationDeposit' ? 'number-pad' : 'decimal-pad'}
      clearButtonMode="never"
      onChangeText={text => type(name, text)}
      onFocus={() => setFocused(name)}
      onBlur={() => leave(name)}
    />
  );
  const amounts = (title: string, normal: FeeField, large: FeeField) => (
    <>
      <Text style={styles.caption}>{title}</Text>
      <SettingGroup
        hasGap={false}
        rows={[
          { title: 'A.普通（元）', right: field(normal, `${title} A`) },
          { title: 'D.大件（元）', right: field(large, `${title} D`) },
        ]}
      />
    </>
  );
  const mark = <Icon name="tick" size={20} color={ThemeColors.getThemeColor()} />;

  // Or unknown fees would be saved as 0.
  if (!saved)
    return (
      <Page title="微信扫码取件">
        <ListEmptyComponent kind="offline" whenRender={hasFailed} onRetry={reload} />
      </Page>
    );
  return (
    <Page title="微信扫码取件">
      <KeyboardAwareScroll contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
        <SettingGroup
          rows={[
            {
              title: '不收费',
              subTitle: '用户微信扫码取件时无需支付费用',
              right: !isShowOpenSend && mark,
              onPress: () => save(false),
            },
            {
              title: '收费',
              subTitle: '用户微信扫码取件时需支付暂存费，大小件区分价格，按天累计计费',
              right: isShowOpenSend && mark,
              onPress: () => setPressed(true),
            },
          ]}
        />
        {isShowOpenSend && (
          <>
            <SettingGroup
              rows={[
                {
                  title: '寄存期限（天）',
                  subTitle: '超期后收费金额按天累加',
                  right: field('durationDeposit', '寄存期限'),
                },
              ]}
            />
            {amounts('寄存期限内收费', 'withinDepositFreeA', 'withinDepositFreeD')}
            {amounts('超过寄存期限每天收费', 'outDepositFreeA', 'outDepositFreeD')}
            {/* The press must see a wrong text before its field is left and emptied. */}
            <View style={styles.submit} {...keepsFocus}>
              <ThemeButton title="确定" titleStyle={styles.submitTitle} onPress={() => save(true)} />
            </View>
          </>
        )}
      </KeyboardAwareScroll>
    </Page>
  );
}

const styles = StyleSheet.create({
  content: { paddingBottom: 20 + iosBottom },
  caption: {
    paddingHorizontal: 10,
    paddingTop: 15,
    paddingBottom: 5,
    fontSize: 14,
    lineHeight: 20,
    color: ThemeColors.contentColor,
  },
  field: {
    width: 110,
    height: 40,
    paddingHorizontal: 10,
    borderRadius: 4,
    fontSize: 16,
    textAlign: 'right',
    backgroundColor: ThemeColors.inputBgColor,
  },
  submit: { marginTop: 30, marginHorizontal: 15 },
  submitTitle: { color: 'white' },
});
