import dayjs from 'dayjs';
import { safeParseJSON } from '@/app/format/json';
import type { Id } from '@/business/domain/types/ids';
import type { InboundEngine } from './InboundEngine';

interface Photo {
  path: string;
  /** The waybill that the camera read on it; may be empty. */
  mailNo: string;
  /** A save has answered since it was taken: leaving the page keeps the file. */
  isUpload: boolean;
}

/** The photo of the label on the form. It goes into the cloud with the parcel that it shows. */
export class LabelPhoto {
  private lastReturnImageUrl?: Photo;
  private lastReturnMsg = '';
  private qiNiuToken = '';
  /** Photos of labels whose scans haven't had their turn, by waybill. */
  private readonly waiting = new Map<string, Photo>();

  constructor(private readonly engine: InboundEngine) {}

  takePhotoCallback = (text: string) => {
    if (text === this.lastReturnMsg) return;
    this.lastReturnMsg = text;
    const { path = '', mailNo = '' } = Object(safeParseJSON(text)) as Partial<Photo>;
    const { stopScan, state } = this.engine;
    const isOfOther = mailNo && ![state.barcode, state.scannedMailNo].includes(mailNo);
    // Another label that passes the camera while the parcel on the form is complete isn't taken, nor is its photo.
    if (stopScan && isOfOther) return this.discard({ path });
    const photo = { path, mailNo, isUpload: false };
    if (isOfOther) {
      this.discard(this.waiting.get(mailNo));
      this.waiting.set(mailNo, photo);
    } else this.lastReturnImageUrl = photo;
    void this.getToken().catch(() => {}); // asked again before the upload
  };

  private discard(photo?: Pick<Photo, 'path'>) {
    if (photo) void this.engine.services.files.remove(photo.path).catch(() => {});
  }

  deleteWaiting() {
    this.waiting.forEach(photo => this.discard(photo));
    this.waiting.clear();
  }

  private async getToken() {
    const { services, switches } = this.engine;
    this.qiNiuToken ||= await services.server.getUploadToken();
    if (!this.qiNiuToken)
      services.tell.center(`请检查网络，当前网络问题图片无法上传${switches.promisesUpload ? '，稍后会重新上传' : ''}`);
    return this.qiNiuToken;
  }

  /** A new waybill leaves the photos of others behind, and takes the one that waited for it. */
  forgetOther(mailNo: string) {
    if (this.lastReturnImageUrl?.mailNo !== mailNo) this.lastReturnImageUrl = this.waiting.get(mailNo);
    else this.discard(this.waiting.get(mailNo));
    this.waiting.delete(mailNo);
  }

  markHandled() {
    if (this.lastReturnImageUrl) this.lastReturnImageUrl.isUpload = true;
  }

  /** The saved parcel takes the held photo along; it is kept only if it shows this parcel. */
  release(...mailNos: string[]) {
    const photo = this.lastReturnImageUrl;
    this.lastReturnImageUrl = undefined;
    return photo && (!photo.mailNo || mailNos.includes(photo.mailNo)) ? photo.path : '';
  }

  async deletePic() {
    const path = this.lastReturnImageUrl?.path;
    this.lastReturnImageUrl = undefined;
    if (path) await this.engine.services.files.remove(path);
  }

  /** Leaving the page takes a photo along that no save has answered for. */
  async deleteUnhandled() {
    if (!this.lastReturnImageUrl?.isUpload) await this.deletePic();
  }

  async uploadPicToServer(path: string, mailNo: string, parcelId: Id) {
    const { services, switches, station } = this.engine;
    const { localSave, localFailSave } = station.photoInputGoodsSettingData;
    const token = await this.getToken().catch(() => '');
    const signPic = token && (await services.server.uploadPhoto(token, path, mailNo));
    if (!signPic.startsWith('http')) {
      this.qiNiuToken = ''; // it may have expired
      if (!localSave) await services.files.remove(path);
      return;
    }
    await services.server.updateParcelPic({
      signPic,
      arriveTime: dayjs(services.now()).format('YYYYMMDDHHmmss'),
      parcelId,
      type: 2,
    });
    if (switches.countsPhotos) services.clickRecord('photoInputPic', '拍照入库存储照片');
    if (!localSave || localFailSave) await services.files.remove(path);
    else if (switches.copiesPhotos) await services.files.copyToAlbum(path);
  }
}
