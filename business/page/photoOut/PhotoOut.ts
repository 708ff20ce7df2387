import { LastLabel } from '@/app/device/LastLabel';
import { parseJson } from '@/app/format/json';
import { simpleCheckWayBillNo } from '@/app/format/validators';
import { isBusy } from '@/app/hooks/failures';
import type { ApiEnvelope } from '@/app/request/types';
import { InternalSounds, playSound } from '@/app/voice/playSound';
import type { ParcelRecord, PickedByMailNo } from '@/business/domain/types/parcel';
import { StateHolder } from '@/common/base/StateHolder';
import { Toast } from '@/common/base/toast';
import type { PhotoUploadItem, PhotoUploadQueue } from './PhotoUploadQueue';

/** Who takes the photo: the camera by itself or at the shutter, nobody, or a terminal with each scan. */
export type PhotoWay = 'auto' | 'manual' | 'none' | 'terminal';

export interface PhotoOutServices {
  /** Both fail when no reply came. */
  pick(mailNo: string): Promise<ApiEnvelope<PickedByMailNo>>;
  lookUp(mailNo: string): Promise<ParcelRecord[]>;
  queue: Pick<PhotoUploadQueue, 'enqueue' | 'holds'>;
  /** The empty text when it failed. */
  takePhoto(): Promise<string>;
  deleteFile(path: string): Promise<unknown>;
  speak(phrase: string): void;
}

/** A parcel that has left, as its photo's entry names it. */
type HandOut = Omit<PhotoUploadItem, 'url' | 'addTime'>;

const initial = {
  /** The waybill in handling, on its way out or before the camera. */
  handled: '',
  /** The text on show, which may be edited at any time. */
  mailNo: '',
  inputMailNoModal: false,
  /** The hand-out that waits for the shutter. */
  signIn: undefined as HandOut | undefined,
  /** What else waits for the last recipient. */
  noParcelList: [] as ParcelRecord[],
  isSheetOpen: false,
  /** The terminal's latest photo. */
  lastPicPath: '',
};

const pause = 1000;
const alreadyOut = 'T0002';
const refusalVoices: Partial<Record<string, string>> = {
  T0001: '包裹未入库',
  [alreadyOut]: '包裹已出库',
  T0003: '问题件',
};

/** Hands parcels out by their waybills, one at a time, each with a photo as proof. */
export class PhotoOut extends StateHolder<typeof initial> {
  /** The waybill in handling. What ends late compares it to know whether it is still its turn. */
  private handling?: { mailNo: string; isShooting?: boolean };
  private readonly lastLabel = new LastLabel();
  /** Waybills whose reply was lost: their parcels may have left without a photo. */
  private readonly unanswered = new Set<string>();
  private photoWay: PhotoWay = 'none';
  private hasLeft = false;

  constructor(private readonly services: PhotoOutServices) {
    super(initial);
  }

  /** Holds until the returned function is called. */
  workWith(photoWay: PhotoWay) {
    this.photoWay = photoWay;
    this.hasLeft = false;
    return () => void (this.hasLeft = true);
  }

  scan = (code: unknown) => {
    if (typeof code !== 'string' || !simpleCheckWayBillNo(code)) return;
    const isRepeated = this.lastLabel.isRepeated(code);
    if (isRepeated || this.handling?.mailNo === code) return;
    if (this.handling || this.state.inputMailNoModal) return this.tellNotTaken();
    if (this.photoWay === 'terminal') this.lastLabel.forgetAll(); // it reports a label only when its trigger is pressed
    this.lastLabel.takeOnce(code);
    playSound(InternalSounds.beep);
    void this.handOut(code);
  };

  type = (mailNo: string) => this.set({ mailNo });
  showEntry = (inputMailNoModal: boolean) => this.set({ inputMailNoModal });
  closeSheet = () => this.set({ isSheetOpen: false });

  submitTyped = () => {
    const { mailNo } = this.state;
    if (this.handling?.mailNo === mailNo) return;
    if (this.handling) return this.tellNotTaken(); // it can be confirmed when that has ended
    this.showEntry(false);
    if (!simpleCheckWayBillNo(mailNo))
      Toast.showShortCenter(this.photoWay === 'terminal' ? '请输入正确的单号' : '单号格式不正确');
    else void this.handOut(mailNo);
  };

  /** A record with `path`, or its JSON text. */
  takeTerminalPhoto = (payload: unknown) => {
    const { path } = Object(parseJson(payload)) as { path?: unknown };
    if (typeof path === 'string' && path.endsWith('jpg')) this.set({ lastPicPath: path });
  };

  pressShutter = () => {
    if (this.state.signIn && !this.handling?.isShooting) void this.photograph(this.state.signIn);
  };

  /** Back to scanning, without the other parcels. */
  giveUp = () => {
    this.set({ noParcelList: [], isSheetOpen: false });
    this.release();
  };

  private async handOut(mailNo: string) {
    this.handling = { mailNo };
    this.set({ mailNo, handled: mailNo });
    const earlyPhoto = this.state.lastPicPath;
    const reply = await this.pick(mailNo).catch(() => undefined);
    if (!reply) {
      this.unanswered.add(mailNo);
      this.lastLabel.forget(mailNo); // the same label may be tried again
      this.tellNotTaken();
      return this.giveUp();
    }
    if (reply.e !== '200') {
      if (reply.e !== alreadyOut) this.letComeBack(mailNo);
      return this.refuse(reply, earlyPhoto.includes(mailNo) ? earlyPhoto : '');
    }

    Toast.showShortCenter('出库成功');
    this.services.speak('出库成功');
    const { parcel, resultParcel } = reply.data ?? {};
    const left = { mailNo, arriveTime: parcel?.arriveTime ?? '', parcelId: String(parcel?.parcelId ?? '') };
    const noParcelList = Array.isArray(resultParcel) ? resultParcel : [];
    this.set({ noParcelList, isSheetOpen: this.state.isSheetOpen && noParcelList.length > 0 });

    if (this.photoWay === 'auto') return this.photograph(left);
    if (this.photoWay === 'manual') return this.set({ signIn: left, isSheetOpen: false });
    // The next label's photo may have come meanwhile.
    const url = [this.state.lastPicPath, earlyPhoto].find(path => path.includes(mailNo));
    if (url) this.services.queue.enqueue({ url, ...left });
    this.releaseAfterPause();
  }

  /** A parcel that this page itself handed out, as it turns out now, is still to be photographed. */
  private async pick(mailNo: string): Promise<ApiEnvelope<PickedByMailNo>> {
    const reply = await this.services.pick(mailNo);
    if (isBusy(reply.m)) return reply; // whether the parcel has left is still unknown
    const [parcel] = reply.e === alreadyOut && this.unanswered.has(mailNo) ? await this.services.lookUp(mailNo) : [];
    this.unanswered.delete(mailNo);
    return parcel && parcel.isHavePic !== 3 ? { e: '200', data: { parcel } } : reply;
  }

  /** Whoever scans at a terminal doesn't look at the screen before the next label. */
  private tellNotTaken() {
    if (this.photoWay === 'terminal') this.services.speak('错误');
  }

  private letComeBack(mailNo: string) {
    if (this.photoWay === 'terminal') this.lastLabel.forget(mailNo);
    else this.lastLabel.letComeBack(mailNo);
  }

  private refuse({ e, m }: ApiEnvelope, photo: string) {
    if (photo && !this.services.queue.holds(photo)) this.services.deleteFile(photo).catch(() => {}); // gone already
    const phrase = refusalVoices[e];
    if (phrase) this.services.speak(phrase);
    else this.tellNotTaken();
    Toast.showShortCenter(m || phrase || '出库失败');
    this.giveUp();
  }

  private async photograph(left: HandOut) {
    const turn = { mailNo: left.mailNo, isShooting: true };
    this.handling = turn;
    const url = await this.services.takePhoto();
    if (url) this.services.queue.enqueue({ url, ...left });
    if (this.handling !== turn) return;
    if (url && this.state.noParcelList.length) this.releaseAfterPause();
    else this.release();
  }

  private releaseAfterPause() {
    const turn = this.handling;
    setTimeout(() => {
      if (this.handling !== turn || this.hasLeft) return;
      if (this.state.noParcelList.length) this.services.speak('其他包裹未出库');
      this.release();
    }, pause);
  }

  private release() {
    const { mailNo, noParcelList } = this.state;
    const isTyped = mailNo !== this.handling?.mailNo;
    this.handling = undefined;
    this.set({
      handled: '',
      signIn: undefined,
      mailNo: isTyped ? mailNo : '',
      isSheetOpen: noParcelList.length > 0,
    });
  }
}
