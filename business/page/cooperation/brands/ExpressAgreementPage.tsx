import { useClosePage } from '@/app/navigation/useClosePage';
import { DockingWebPage } from './DockingWebPage';

/** A brand's docking agreement; agreeing closes it. */
export default function ExpressAgreementPage({ uri }: { uri: string }) {
  return <DockingWebPage uri={uri} onDone={useClosePage()} />;
}
