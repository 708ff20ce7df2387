import { CameraInboundPage } from './CameraInboundPage';
import { fullScreen } from './engine/switches';
import type { InboundParams } from './engine/InboundEngine';

/** Takes parcels in by the whole camera picture, one by one or as a batch. */
export default function BatchInputGoodsPage({ navParams }: { navParams: InboundParams }) {
  return <CameraInboundPage switches={fullScreen} params={navParams} />;
}
