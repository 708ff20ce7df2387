import { act, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import type { Store } from 'redux';
import { PageContext } from '@/app/navigation/hooks';
import { rootReducer } from '@/app/store/slices';
import { createStoreWithDevTool } from '@/app/store/store';
import { useWebLinks } from './useWebLinks';

jest.mock('react-native-keychain', () => ({}));

test('a web page shares over the page that opened it', () => {
  let follow = (_link: { url: string }) => true;
  function Opener() {
    const { webViewProps, shareModal } = useWebLinks();
    follow = webViewProps.onShouldStartLoadWithRequest;
    return shareModal;
  }
  render(
    <Provider store={createStoreWithDevTool(rootReducer) as unknown as Store}>
      <PageContext value={{ isTop: false }}>
        <Opener />
      </PageContext>
    </Provider>,
  );
  act(() => void follow({ url: 'share:{}' }));
  expect(screen.getByText('分享到')).toBeOnTheScreen();
});
