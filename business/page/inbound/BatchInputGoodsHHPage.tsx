import { CameraInboundPage } from './CameraInboundPage';
import { frameSelect } from './engine/switches';
import type { InboundParams } from './engine/InboundEngine';

/** Takes parcels in by a frame in the camera picture, one by one or as a batch. */
export default function BatchInputGoodsHHPage({ navParams }: { navParams: InboundParams }) {
  return <CameraInboundPage switches={frameSelect} params={navParams} />;
}
