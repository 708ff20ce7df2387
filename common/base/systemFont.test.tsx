/*
 * Renders texts after the system font is installed, with the platform mocked as Android because
 * elsewhere the installation does nothing.
 */
import { render, screen } from '@testing-library/react-native';
import { StyleSheet, Text } from 'react-native';
import { installSystemFont } from './systemFont';

jest.mock('@/native/platform', () => ({ isAndroid: () => true }));

test('texts are rendered in the system font unless they name their own', () => {
  installSystemFont();
  render(
    <>
      <Text>普通</Text>
      <Text style={{ fontFamily: 'Digits', color: 'red' }}>8642</Text>
    </>,
  );
  // Flattening lets later styles win, so a text's own font replaces the system's.
  const styles = ['普通', '8642'].map(text => StyleSheet.flatten(screen.getByText(text).props.style));
  expect(styles).toEqual([{ fontFamily: 'System' }, { fontFamily: 'Digits', color: 'red' }]);
});
