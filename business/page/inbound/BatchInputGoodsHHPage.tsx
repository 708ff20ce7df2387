import { CameraInboundPage } from './CameraInboundPage';
import { frameSelect } from './engine/switches';
import type { InboundParams } from './engine/InboundEngine';

/** The same by a frame in the camera picture. */
export default function BatchInputGoodsHHPage({ navParams }: { navParams: InboundParams }) {
  return <CameraInboundPage switches={frameSelect} params={navParams} />;
}
