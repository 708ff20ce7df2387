import { StyleSheet } from 'react-native';
import { iosBottom } from '@/common/base/screen';
import { ThemeButton } from '../inputs/ThemeButton';
import { Spacer } from '../rows/lines';
import { KeyboardAwareScroll } from './KeyboardAwareScroll';
import { Page, type PageProps } from './Page';

interface FormPageProps extends PageProps {
  submitTitle: string;
  onSubmit: () => void;
}

/** Some fields and the one button that sends them. */
export function FormPage({ submitTitle, onSubmit, children, ...page }: FormPageProps) {
  return (
    <Page ground="white" {...page}>
      <Spacer />
      <KeyboardAwareScroll contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
        {children}
        <ThemeButton title={submitTitle} style={styles.submit} titleStyle={styles.submitTitle} onPress={onSubmit} />
      </KeyboardAwareScroll>
    </Page>
  );
}

const styles = StyleSheet.create({
  content: { paddingTop: 10, paddingHorizontal: 20, paddingBottom: iosBottom + 20 },
  submit: { marginTop: 30 },
  submitTitle: { color: 'white' },
});
