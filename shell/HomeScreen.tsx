import HomePage from '../business/page/home/HomePage';
import type { TabContents } from '../business/page/home/tabs';
import { SignOutView } from '../business/page/home/SignOutView';

/** Lazy, as in `MeView: lazy(() => import('…'))`. A tab without a line here can be chosen and is empty. */
const contents: TabContents = {
  MeView: SignOutView,
};

export default function HomeScreen() {
  return <HomePage contents={contents} />;
}
