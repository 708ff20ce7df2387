import { LastLabel } from '@/app/device/LastLabel';
import { simpleCheckWayBillNo } from '@/app/format/validators';
import { notingNoReply, succeeds } from '@/app/hooks/failures';
import { InternalSounds, playSound, playVoice } from '@/app/voice/playSound';
import { firstProblemOf, statusOf, type ProblemChoice } from '@/business/components/parcel/problemChoice';
import { parcelStatus, waitingStatuses } from '@/business/domain/codes';
import type { ParcelRecord } from '@/business/domain/types/parcel';
import { StateHolder } from '@/common/base/StateHolder';
import { Toast } from '@/common/base/toast';

export interface ProblemPhoto {
  qiniuUrl: string;
  localUrl: string;
}

/** Requests fail when they were refused or got no reply, after a toast. */
export interface ProblemServices {
  lookUp(mailNo: string): Promise<ParcelRecord[]>;
  mark(parcel: ParcelRecord, status: string, content: string): Promise<unknown>;
  giveBack(parcel: ParcelRecord, status: '6' | '7', content: string): Promise<unknown>;
  attach(parcel: ParcelRecord, signPic: string): Promise<unknown>;
  /** Both return the empty text when they failed. */
  takePhoto(): Promise<string>;
  upload(path: string, mailNo: string): Promise<string>;
  saveToAlbum(path: string): Promise<unknown>;
  deleteFile(path: string): Promise<unknown>;
}

/** The parcel in hand. Whatever ends late knows its own, and never touches the next. */
interface Held {
  mailNo: string;
  parcel?: ParcelRecord;
  isSending: boolean;
  /** Photos that were asked for and aren't in the list yet. False: its upload failed. */
  underWay: Set<Promise<boolean | undefined>>;
  uploading: number;
}

const firstProblem = firstProblemOf({ typing: 'untilListed' });
const mostPhotos = 5;

const initial = {
  mailNo: '',
  inputMailNoModal: false,
  waitTakeModel: false,
  choice: firstProblem,
  inputShelfModal: false,
  alertDesc: '',
  /** The return's remark, kept for the next parcel. */
  comment: '',
  /** The waybill of the parcel that was just marked and now gets its photos. */
  signIn: undefined as string | undefined,
  listImage: [] as ProblemPhoto[],
};

/** Marks waiting parcels as problems, with photos, and returns those that are marked; one waybill at a time. */
export class ProblemDesk extends StateHolder<typeof initial> {
  private held?: Held;
  private readonly lastLabel = new LastLabel();
  /** What waybills were to be marked as when the reply was lost. */
  private readonly unanswered = new Map<string, string>();

  constructor(private readonly services: ProblemServices) {
    super(initial);
  }

  scan = (code: unknown) => {
    if (typeof code !== 'string' || !code) return;
    const isRepeated = this.lastLabel.isRepeated(code);
    if (isRepeated || this.held || this.state.inputMailNoModal) return;
    this.lastLabel.take(code);
    playSound(InternalSounds.beep);
    if (simpleCheckWayBillNo(code)) void this.checkMailNo(code);
  };

  type = (mailNo: string) => this.set({ mailNo });
  typeComment = (comment: string) => this.set({ comment });
  choose = (choice: ProblemChoice) => this.set({ choice });
  showEntry = (inputMailNoModal: boolean) => this.set({ inputMailNoModal: inputMailNoModal && !this.held });

  submitTyped = () => {
    const { mailNo } = this.state;
    this.showEntry(false);
    if (!simpleCheckWayBillNo(mailNo)) Toast.showShortCenter('单号格式不正确');
    else if (!this.held) void this.checkMailNo(mailNo);
  };

  /** Back to scanning. */
  release = () => {
    if (this.held) this.lastLabel.take(this.held.mailNo); // while it was in hand, the camera may have lost sight of it
    this.held = undefined;
    this.set({ waitTakeModel: false, inputShelfModal: false, signIn: undefined, listImage: [] });
  };

  /** The same after a failure: the label counts again at once. */
  private releaseToRetry({ mailNo }: Held) {
    this.release();
    this.lastLabel.forget(mailNo);
  }

  /** The same, and the number goes too. */
  giveUp = () => {
    this.set({ mailNo: '' });
    this.release();
  };

  mark = () =>
    this.send(async (held, parcel) => {
      const { choice } = this.state;
      const status = statusOf(choice);
      this.set({ waitTakeModel: false });
      const marking = this.services.mark(parcel, status, choice.waitTakeCommit);
      const isMarked = await succeeds(notingNoReply(marking, () => this.unanswered.set(held.mailNo, status)));
      if (this.held !== held) return;
      if (isMarked) this.startPhotos(held);
      else this.releaseToRetry(held);
    });

  private startPhotos({ mailNo }: Held) {
    playVoice('问题件操作成功');
    this.set({ signIn: mailNo });
  }

  giveBack = () =>
    this.send(async (held, parcel) => {
      const status = parcel.parcelStatus === parcelStatus.reject ? '6' : '7';
      if (!(await succeeds(this.services.giveBack(parcel, status, this.state.comment)))) return;
      playVoice('问题件操作成功');
      if (this.held === held) this.giveUp();
    });

  pressShutter = () => {
    const { held } = this;
    if (!held || held.isSending) return;
    const photo = this.photoPic(held).finally(() => held.underWay.delete(photo));
    held.underWay.add(photo);
  };

  removePhoto = (photo: ProblemPhoto) => {
    if (!this.held?.isSending) this.set({ listImage: this.state.listImage.filter(kept => kept !== photo) });
  };

  /** Attaches the photos, those still under way included. Should one of these fail, it can be taken again first. */
  uploadImage = (localSave: boolean) =>
    this.send(async (held, parcel) => {
      const areStored = await Promise.all(held.underWay);
      if (this.held !== held || areStored.includes(false)) return;
      const { listImage } = this.state;
      if (!(await succeeds(this.services.attach(parcel, listImage.map(({ qiniuUrl }) => qiniuUrl).join(','))))) return;
      if (localSave) for (const { localUrl } of listImage) await this.saveLocal(localUrl);
      if (this.held === held) this.giveUp();
    });

  /** One request at a time for the parcel in hand. */
  private async send(work: (held: Held, parcel: ParcelRecord) => Promise<void>) {
    const { held } = this;
    if (!held?.parcel || held.isSending) return;
    held.isSending = true;
    await work(held, held.parcel).finally(() => (held.isSending = false));
  }

  private async checkMailNo(mailNo: string) {
    const held: Held = { mailNo, isSending: false, underWay: new Set(), uploading: 0 };
    this.held = held;
    this.set({ mailNo });
    const found = await this.services.lookUp(mailNo).catch(() => undefined);
    if (!found) return this.releaseToRetry(held);
    held.parcel = found[0];
    const status = held.parcel?.parcelStatus;
    const isMarkedHere = this.unanswered.get(mailNo) === String(status);
    this.unanswered.delete(mailNo);

    if (isMarkedHere) return this.startPhotos(held);
    if (waitingStatuses.includes(status)) return this.set({ waitTakeModel: true, choice: firstProblem });
    if (status === parcelStatus.reject || status === parcelStatus.unusual) {
      const kind = status === parcelStatus.reject ? '拒收件' : '异常件';
      return this.set({ inputShelfModal: true, alertDesc: `该包裹为${kind},是否确定包裹退回？` });
    }
    if (status === parcelStatus.rejectPickup || status === parcelStatus.unusualPickup) {
      playVoice('问题件');
      Toast.showLongBottom(status === parcelStatus.rejectPickup ? '拒收出库件' : '异常出库件');
      return this.release();
    }
    const where = held.parcel ? '已出库' : '未入库';
    playVoice(`包裹${where}`);
    Toast.showShortCenter(`单号${mailNo}${where}`);
    this.giveUp();
  }

  private async photoPic(held: Held) {
    const localUrl = await this.services.takePhoto();
    if (!localUrl || this.held !== held) return undefined;
    if (this.state.listImage.length + held.uploading >= mostPhotos)
      return void Toast.showShortCenter('最多拍摄五张照片');
    held.uploading++;
    const qiniuUrl = await this.services.upload(localUrl, held.mailNo);
    held.uploading--;
    if (qiniuUrl && this.held === held) this.set({ listImage: [...this.state.listImage, { qiniuUrl, localUrl }] });
    return qiniuUrl !== '';
  }

  /** The file goes only when the album has the picture. */
  private async saveLocal(path: string) {
    if (!(await succeeds(this.services.saveToAlbum(path)))) return Toast.showShortCenter('保存失败');
    await succeeds(this.services.deleteFile(path));
    Toast.showLongCenter('图片已存入相册');
  }
}
