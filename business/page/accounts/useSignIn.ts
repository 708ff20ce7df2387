import { useIsOpen, useNavigation, usePageActions } from '@/app/navigation/hooks';
import { loginAction, type LoginRequest } from '@/business/domain/account/login';

/** Signs in for the page that asks. An answer that comes after the page was left signs nobody in. */
export function useSignIn() {
  const isOpen = useIsOpen();
  const { pushTo } = useNavigation();
  const { signIn } = usePageActions({ signIn: loginAction });
  return (request: LoginRequest) => signIn(request, route => void pushTo(route), isOpen);
}
