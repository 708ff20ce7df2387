import { Page } from '@/common/components/page/Page';

/** Unfinished: nothing opens it yet. */
export default function MySuperiorPostHousePage() {
  return <Page title="我的上级" />;
}
