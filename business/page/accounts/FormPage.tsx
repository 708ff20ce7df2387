/*
 * Lays out a titled page with a back button, its fields and the submit button sharing one scroll.
 * It holds no values and tests none: the caller owns the fields and decides what a press does.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { iosBottom } from '../../../common/base/screen';
import { KeyboardAwareScroll } from '../../../common/components/KeyboardAwareScroll';
import { Spacer } from '../../../common/components/lines';
import { NavBackButton, NavBar } from '../../../common/components/NavBar';
import { ThemeButton } from '../../../common/components/ThemeButton';

interface Props {
  title: string;
  submitTitle: string;
  onSubmit: () => void;
  /** The fields. */
  children: ReactNode;
}

/** Some fields and the one button that sends them. */
export function FormPage({ title, submitTitle, onSubmit, children }: Props) {
  // With "handled", a tap on the button works at once while the keyboard is open; by default the
  // first tap would only close the keyboard.
  return (
    <View style={styles.page}>
      <NavBar title={title} left={<NavBackButton />} />
      <Spacer />
      <KeyboardAwareScroll contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
        {children}
        <ThemeButton title={submitTitle} style={styles.submit} titleStyle={styles.submitTitle} onPress={onSubmit} />
      </KeyboardAwareScroll>
    </View>
  );
}

/**
 * iosBottom comes on top of the padding of 20, which keeps the button off the bottom edge at the
 * end of the scroll.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: 'white' },
  content: { paddingTop: 10, paddingHorizontal: 20, paddingBottom: iosBottom + 20 },
  submit: { marginTop: 30 },
  submitTitle: { color: 'white' },
});
