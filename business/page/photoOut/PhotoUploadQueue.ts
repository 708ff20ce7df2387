import { parseJson } from '@/app/format/json';
import { Toast } from '@/common/base/toast';

export interface PhotoUploadItem {
  /** The local file. */
  url: string;
  mailNo: string;
  arriveTime: string;
  parcelId: string;
  addTime: number;
  /** When its latest attempt began. */
  uploadDate?: number;
}

export interface UploadServices {
  read(): Promise<string | null>;
  write(text: string): Promise<void>;
  /** Nothing is sent in another station's name. */
  isSignedIn(): boolean;
  fetchToken(): Promise<string>;
  /** Returns the address, or the empty text when it failed. */
  upload(item: PhotoUploadItem, qiNiuToken: string): Promise<string>;
  record(item: PhotoUploadItem, signPic: string): Promise<unknown>;
  /** Where a file is whose path was stored by an earlier version. */
  movedPath(path: string): string;
  fileExists(path: string): Promise<boolean>;
  deleteFile(path: string): Promise<unknown>;
  saveLocal(path: string): Promise<unknown>;
}

const pumpPeriod = 1000;

const isComplete = ({ url, mailNo, arriveTime, parcelId }: PhotoUploadItem) =>
  Boolean(url && mailNo && typeof arriveTime === 'string' && arriveTime && String(parcelId ?? ''));

/**
 * One user's hand-over photos on their way to their parcels, one at a time. It outlives the pages, and an entry stays
 * stored until its parcel has the photo, so that a kill after any step loses nothing.
 */
export class PhotoUploadQueue {
  private waitUploadData: PhotoUploadItem[] = [];
  /** Not tried again during this visit. */
  private failUploadData: PhotoUploadItem[] = [];
  private isUploading = false;
  private qiNiuToken = '';
  private loading?: Promise<void>;

  constructor(private readonly services: UploadServices) {}

  get pendingCount() {
    return this.waitUploadData.length;
  }

  holds = (path: string) => this.entries.some(({ url }) => url === path);

  /** Uploads until the returned function is called. A running attempt still ends after that. */
  startVisit(copiesToAlbum: () => boolean) {
    this.waitUploadData = this.entries;
    this.failUploadData = [];
    this.load().catch(() => {});
    this.qiNiuToken = '';
    this.initToken().catch(() => {}); // the first attempt asks again
    const pump = setInterval(() => void this.asyncUploadData(copiesToAlbum()), pumpPeriod);
    return () => clearInterval(pump);
  }

  enqueue = (photo: Omit<PhotoUploadItem, 'addTime'>) => {
    Toast.showShortCenter('图片上传任务已接收');
    this.waitUploadData.push({ ...photo, addTime: Date.now() });
    void this.store();
  };

  private get entries() {
    return [...this.waitUploadData, ...this.failUploadData];
  }

  /** Once: from then on this queue knows better than the stored list. */
  private load() {
    this.loading ??= this.services.read().then(
      text => {
        const stored = parseJson(text);
        if (!Array.isArray(stored)) return;
        const items = stored.map(Object) as PhotoUploadItem[];
        this.waitUploadData.unshift(
          ...items.map(item => ({ ...item, url: this.services.movedPath(String(item.url ?? '')) })),
        );
      },
      (failure: unknown) => {
        this.loading = undefined;
        throw failure;
      },
    );
    return this.loading;
  }

  /** Never over a list that wasn't read. What fails now is written with the next change. */
  private store() {
    return this.load()
      .then(() => this.services.write(JSON.stringify(this.entries)))
      .catch(() => {});
  }

  private async initToken() {
    this.qiNiuToken = await this.services.fetchToken();
  }

  private async asyncUploadData(copiesToAlbum: boolean) {
    const [item] = this.waitUploadData;
    if (!item || this.isUploading) return;
    this.isUploading = true;
    const isOver = await this.upLoadPic(item, copiesToAlbum).catch(() => false); // the request layer has shown a toast
    this.waitUploadData = this.waitUploadData.filter(waiting => waiting !== item);
    if (!isOver) this.failUploadData.push(item);
    this.isUploading = false;
    await this.store();
  }

  /** True when the entry is done or can never be. */
  private async upLoadPic(item: PhotoUploadItem, copiesToAlbum: boolean) {
    const { services } = this;
    if (!isComplete(item) || !(await services.fileExists(item.url))) return true;
    if (!services.isSignedIn()) return false;
    item.uploadDate = Date.now();
    if (!this.qiNiuToken) await this.initToken();
    if (!this.qiNiuToken) {
      Toast.showShortCenter('请检查网络，当前网络问题图片无法上传，稍后会重新上传');
      return false;
    }
    const signPic = await services.upload(item, this.qiNiuToken);
    if (!signPic) this.qiNiuToken = ''; // it may have expired
    if (!signPic || !services.isSignedIn()) return false;
    await services.record(item, signPic);
    try {
      if (copiesToAlbum) await services.saveLocal(item.url);
      await services.deleteFile(item.url);
    } catch {
      // the parcel has its photo; a file that the album refused stays
    }
    return true;
  }
}
