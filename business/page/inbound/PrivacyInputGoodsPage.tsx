import { CameraInboundPage } from './CameraInboundPage';
import type { InboundParams } from './engine/InboundEngine';
import { privacy } from './engine/switches';

/** Takes privacy waybills in, one by one or as a batch. */
export default function PrivacyInputGoodsPage({ navParams }: { navParams: InboundParams }) {
  return <CameraInboundPage switches={privacy} params={navParams} isPrivacy />;
}
