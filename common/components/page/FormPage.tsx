import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { iosBottom } from '@/common/base/screen';
import { ThemeButton } from '../inputs/ThemeButton';
import { Spacer } from '../rows/lines';
import { KeyboardAwareScroll } from './KeyboardAwareScroll';
import { Page, type PageProps } from './Page';

interface FormPageProps extends PageProps {
  submitTitle: string;
  onSubmit: () => void;
  /** The fields are white rows from edge to edge, on the usual grey. */
  hasRows?: boolean;
  /** False greys the button, which then does nothing. */
  canSubmit?: boolean;
  underSubmit?: ReactNode;
}

/** Some fields and the one button that sends them. */
export function FormPage({ submitTitle, onSubmit, hasRows, canSubmit, underSubmit, children, ...page }: FormPageProps) {
  return (
    <Page ground={hasRows ? undefined : 'white'} {...page}>
      <Spacer />
      <KeyboardAwareScroll
        contentContainerStyle={[styles.content, !hasRows && styles.padded]}
        keyboardShouldPersistTaps="handled"
      >
        {children}
        <ThemeButton
          title={submitTitle}
          style={[styles.submit, hasRows && styles.underRows]}
          titleStyle={styles.submitTitle}
          enabled={canSubmit}
          onPress={onSubmit}
        />
        {underSubmit}
      </KeyboardAwareScroll>
    </Page>
  );
}

const styles = StyleSheet.create({
  content: { paddingBottom: iosBottom + 20 },
  padded: { paddingTop: 10, paddingHorizontal: 20 },
  underRows: { marginHorizontal: 15 },
  submit: { marginTop: 30 },
  submitTitle: { color: 'white' },
});
