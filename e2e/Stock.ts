import type { Parcel } from '@/station/topics/parcels/parcels';
import { StationClient } from '@/station/testing';
import type { TestApp } from './app';

/** Another phone of the same station, which brings each flow the parcels it needs. */
export class Stock extends StationClient {
  private taken = 0;

  constructor(private readonly app: TestApp) {
    super(app.station.address);
  }

  static async signedIn(app: TestApp) {
    const stock = new Stock(app);
    await stock.signIn();
    return stock;
  }

  /** A parcel that has just come in, as the station holds it. */
  async take({ companyId = 1, expId = 0, ...packet }: Partial<Parcel> & Pick<Parcel, 'recipientMobile'>) {
    const num = String(60_000 + this.taken++);
    const packetInfo = [{ frameCode: 'A3-2', num, mailNo: `789120455${num}`, encodeType: '2', ...packet }];
    const request = { goodsGoingType: '1', inputWay: '0', companyId, expId, packetInfo };
    const { parcelId } = await this.call<{ parcelId: number }>('parcelApi/savePacket.do', request);
    return this.read({ id: parcelId });
  }

  read = ({ id }: Pick<Parcel, 'id'>) =>
    this.app.station.platform.db.get<Parcel>('SELECT * FROM parcel WHERE id = ?', id)!;

  handOut = ({ id }: Parcel) => this.call('parcelApi/pickPacket.do', { packetIds: String(id) });

  /** "3" refused, "4" abnormal. */
  setAside = ({ id }: Parcel, status: '3' | '4') =>
    this.call('parcelApi/rejectPacketV2.do', { packetIds: String(id), status, content: '客户拒收' });
}
