/*
 * Draws the sign-in page, where two tabs swap an account form for a phone form above the links to
 * recovery, team login and registration. useLoginForm holds the values, the handlers and the state
 * of the login button, and its whole result is spread into the form on show, so the typed values
 * live above the tabs and not in the fields. The components here keep only two things themselves:
 * whether the password is readable, and the test server's address as last seen.
 */
import { useState } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { IconButton } from '@/common/components/inputs/IconButton';
import { iosBottom, navBarStyle } from '@/common/base/screen';
import { appNameTitle, ThemeColors } from '@/common/base/theme';
import { KeyboardAwareScroll } from '@/common/components/page/KeyboardAwareScroll';
import { ThemeButton } from '@/common/components/inputs/ThemeButton';
import { checkIsPhoneNum } from '@/app/format/phones';
import { useNavigation, usePageFocus } from '@/app/navigation/hooks';
import { apiDeps } from '@/app/request/apiDeps';
import { hostType } from '@/app/request/hosts';
import { clickRecord } from '@/app/voice/clickRecord';
import { IconField } from '@/business/components/fields/IconField';
import { SmsCodeField } from '@/business/components/smsCode/CodeFields';
import { PrivacyDialog } from './PrivacyDialog';
import { useLoginForm } from './useLoginForm';

/**
 * The order is a contract with useLoginForm: a tab's index here is what setTopMenuIndex receives
 * and what topMenuIndex is compared with. The titles also serve as React keys, so they must
 * differ.
 */
const tabs = ['账号密码登录', '手机号码登录'];

/**
 * Derived from the hook, so a value or handler added there reaches both forms without being
 * declared again.
 */
type Form = ReturnType<typeof useLoginForm>;

/**
 * Mounted only while the account tab is shown, so wantsPlain starts as false again after each
 * visit to the other tab.
 */
function AccountFields({ fields, setField, clearAccount, isPasswordStored }: Form) {
  const [wantsPlain, setWantsPlain] = useState(false);
  // A stored password stays masked whatever the user presses: with both flags true, isPlain is
  // false and the icon remains eye-off. The button sets !isPlain, so pressing it in that state
  // leaves wantsPlain at true, and the text becomes readable as soon as isPasswordStored turns
  // false.
  const isPlain = wantsPlain && !isPasswordStored;
  return (
    <>
      <IconField
        icon="phone"
        placeholder="请输入账号"
        autoCapitalize="none"
        autoCorrect={false}
        clearButtonMode="while-editing"
        value={fields.userName}
        onChangeText={text => setField('userName', text)}
        cleanTextInputCallBack={clearAccount}
      />
      <IconField
        icon="lock"
        placeholder="请输入密码"
        autoCapitalize="none"
        secureTextEntry={!isPlain}
        value={fields.password}
        onChangeText={text => setField('password', text)}
        accessory={
          <IconButton
            name={isPlain ? 'eye' : 'eye-off'}
            size={20}
            color={ThemeColors.contentColor}
            label="显示密码"
            onPress={() => setWantsPlain(!isPlain)}
          />
        }
      />
    </>
  );
}

/**
 * The form is mounted anew at each change to the phone tab, so autoFocus puts the cursor into the
 * number field every time. The number is checked when that field loses focus, not on each
 * keystroke.
 */
function PhoneFields({ fields, setField, checkMobile, sendCode, sendSecond }: Form) {
  return (
    <>
      <IconField
        icon="phone"
        placeholder="请输入11位手机号码"
        autoFocus
        keyboardType="numeric"
        maxLength={11}
        value={fields.userMobile}
        onChangeText={text => setField('userMobile', text)}
        onBlur={checkMobile}
      />
      <SmsCodeField
        placeholder="请输入短信验证码"
        maxLength={8}
        value={fields.verifyCode}
        onChangeText={text => setField('verifyCode', text)}
        secondsLeft={sendSecond}
        onSend={sendCode}
      />
    </>
  );
}

/**
 * The box is 44 high around a text line of 20, and the whole box takes the touch, so the link is
 * easier to hit than its text alone.
 */
function Link({ title, onPress }: { title: string; onPress: () => void }) {
  return (
    <TouchableOpacity style={styles.link} onPress={onPress} accessibilityRole="link">
      <Text style={styles.linkTitle}>{title}</Text>
    </TouchableOpacity>
  );
}

/** The server that testers have chosen; it may be another one when they come back. */
function TestHost() {
  const [testUrl, setTestUrl] = useState(apiDeps.testUrl);
  const { pushTo } = useNavigation();
  // Changing apiDeps.testUrl does not by itself render this component. The copy in state is
  // therefore read again whenever the page appears, for instance on the way back from
  // ChangeTestHostPage.
  usePageFocus({ componentWillAppear: () => setTestUrl(apiDeps.testUrl) });
  return (
    <TouchableOpacity hitSlop={13} onPress={() => void pushTo({ page: 'ChangeTestHostPage' })} accessibilityRole="link">
      <Text style={[styles.version, { color: ThemeColors.getThemeColor() }]}>{`切换测试请求地址:${testUrl}`}</Text>
    </TouchableOpacity>
  );
}

export default function LoginPage() {
  const form = useLoginForm();
  const { pushTo } = useNavigation();
  // Read while rendering and laid over the styles inline, because the style sheet below is built
  // once and would keep the colour of that moment.
  const themeColor = ThemeColors.getThemeColor();
  const { userName } = form.fields;

  // The typed account is passed on only if it is a phone number, since the next page puts it
  // straight into its number field. An account such as "shop01" goes along as '' and leaves that
  // field empty.
  const openPasswordRecovery = () =>
    void pushTo({ page: 'ForgetPasswordPage', params: { phoneNum: checkIsPhoneNum(userName) ? userName : '' } });
  // The click record is not awaited, so a slow or failed record does not hold up the registration
  // page.
  const openRegistration = () => {
    void clickRecord({ eventKey: 'RegisterH5Page', eventName: '注册' });
    void pushTo({ page: 'RegisterShopInfoPage', params: { type: 'registerInfo', phone: '' } });
  };

  // PrivacyDialog stands beside the scroll and not inside it, so it does not move with the
  // content; whether it shows anything is left to the dialog. The test server row is mounted only
  // when hostType is 'test'.
  return (
    <View style={styles.page}>
      <KeyboardAwareScroll contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
        <Text style={styles.title}>{`登录${appNameTitle()}`}</Text>
        <View style={styles.tabs}>
          {tabs.map((title, index) => {
            // Both tabs have a line of the same size, and selection only gives it a colour, so the
            // titles do not shift when the tab changes.
            const isSelected = form.topMenuIndex === index;
            return (
              <TouchableOpacity
                key={title}
                style={styles.tab}
                onPress={() => form.setTopMenuIndex(index)}
                accessibilityRole="tab"
                aria-selected={isSelected}
              >
                <Text style={[styles.tabTitle, isSelected && { color: themeColor, fontWeight: '700' }]}>{title}</Text>
                <View style={[styles.tabLine, isSelected && { backgroundColor: themeColor }]} />
              </TouchableOpacity>
            );
          })}
        </View>
        {form.type === 'account' ? <AccountFields {...form} /> : <PhoneFields {...form} />}
        <View style={styles.links}>
          <Link title="团队账号登录" onPress={() => void pushTo({ page: 'TeamLoginPage' })} />
          {form.type === 'account' && <Link title="忘记密码?" onPress={openPasswordRecovery} />}
        </View>
        <ThemeButton
          title="登录"
          enabled={form.canLogin}
          style={styles.login}
          titleStyle={styles.loginTitle}
          onPress={form.login}
        />
        <TouchableOpacity style={styles.register} onPress={openRegistration} accessibilityRole="link">
          <Text style={styles.registerTitle}>新用户注册</Text>
        </TouchableOpacity>
        <View style={styles.foot}>
          <Text style={styles.version}>{`版本号: V${apiDeps.version}`}</Text>
          {hostType === 'test' && <TestHost />}
        </View>
      </KeyboardAwareScroll>
      <PrivacyDialog />
    </View>
  );
}

/**
 * content and foot both have flexGrow: 1. On a tall screen the content fills the scroll, foot
 * takes the height left over, and flex-end sets the version at the bottom. On a short screen the
 * content outgrows the scroll and moves, with foot still keeping its 30 of padding above the
 * version. navBarStyle() is called once, when the module loads, so the top padding is fixed from
 * then on.
 */
const styles = StyleSheet.create({
  /** Nothing scrolls under the status bar. */
  page: { flex: 1, paddingTop: navBarStyle().paddingTop, backgroundColor: 'white' },
  content: { flexGrow: 1, paddingTop: 45, paddingHorizontal: 20, paddingBottom: iosBottom + 20 },
  title: { fontSize: 26, lineHeight: 36, fontWeight: '700', color: ThemeColors.titleColor },
  tabs: { flexDirection: 'row', gap: 30, marginTop: 40, marginBottom: 10 },
  tab: { minHeight: 44, justifyContent: 'center' },
  tabTitle: { fontSize: 16, lineHeight: 22, color: 'black' },
  tabLine: { width: 32, height: 3, marginTop: 6, borderRadius: 1.5 },
  links: { flexDirection: 'row', justifyContent: 'space-between' },
  link: { height: 44, justifyContent: 'center' },
  linkTitle: { fontSize: 14, lineHeight: 20, color: ThemeColors.contentColor },
  login: { marginTop: 15 },
  loginTitle: { color: 'white' },
  register: { height: 44, marginTop: 5, alignSelf: 'center', justifyContent: 'center' },
  registerTitle: { fontSize: 15, lineHeight: 22, color: ThemeColors.titleColor },
  foot: { flexGrow: 1, justifyContent: 'flex-end', alignItems: 'center', paddingTop: 30 },
  version: { fontSize: 12, lineHeight: 18, color: ThemeColors.fontGray },
});
