import { LastLabel } from '@/app/device/LastLabel';
import { simpleCheckWayBillNo } from '@/app/format/validators';
import { isBusy, passOnFault } from '@/app/hooks/failures';
import type { ApiEnvelope } from '@/app/request/types';
import { RunningWork } from '@/common/base/RunningWork';
import { StateHolder } from '@/common/base/StateHolder';
import { isSameId, type Id } from '@/business/domain/types/ids';
import type { CheckParcel } from '@/business/domain/types/stockCheck';

export interface ScanServices {
  /** Fails when no reply comes, after a toast. */
  lookUp(mailNo: string): Promise<ApiEnvelope<Partial<CheckParcel>>>;
  /** Returns the id of the saved check. */
  save(parcelList: readonly CheckParcel[]): Promise<Id>;
  cancel(): Promise<unknown>;
  beep(): void;
  speak(phrase: string): void;
  toast(text?: string): void;
}

const duplicate = '运单号重复';
const notFound = '未查询到包裹';
const notTaken = '错误';

/** The parcels that were found in one stock check, newest first. Look-ups don't wait for each other. */
export class StockScan extends StateHolder<{ parcelList: readonly CheckParcel[] }> {
  private readonly lastLabel = new LastLabel();
  /** What was typed in a terminal's field and not entered yet. */
  private draft = '';
  private readonly lookUps = new RunningWork();
  /** Waybills whose look-up has no answer so far. Left out of a save, their parcels would count as missing. */
  private readonly unanswered = new Set<string>();
  /** Why waybills weren't found. */
  private readonly refusals = new Map<string, string>();
  /** While the check is saved or cancelled nothing is taken: it would be in no save. */
  private isEnding = false;

  constructor(
    parcelList: readonly CheckParcel[],
    private readonly services: ScanServices,
  ) {
    super({ parcelList });
  }

  /** A terminal beeps by itself, also for what isn't taken. */
  scan(code: string, { beeps, isPaused = false }: { beeps: boolean; isPaused?: boolean }) {
    if (!simpleCheckWayBillNo(code)) return;
    if (this.lastLabel.isRepeated(code)) {
      const refusal = this.refusals.get(code);
      if (refusal && !beeps) this.refuse(notFound, refusal); // at a terminal, silence means that the parcel is listed
      return;
    }
    if (this.isEnding || isPaused) {
      if (!beeps) this.services.speak(notTaken);
      return;
    }
    if (beeps) {
      this.lastLabel.take(code);
      this.services.beep();
    } else {
      this.lastLabel.forgetAll(); // only a label that is read twice in a row may be one by mistake
      this.lastLabel.takeOnce(code);
    }
    this.take(code);
  }

  /** What stands in a field: a save takes it along unless it was entered. */
  edit = (text: string) => void (this.draft = text);

  /** Enters a text. Returns whether it is a waybill number. */
  type(text: string) {
    if (!simpleCheckWayBillNo(text)) return false;
    if (this.isEnding) this.services.speak(notTaken);
    else {
      this.draft = '';
      this.take(text);
    }
    return true;
  }

  /** Saves the list once every look-up is answered. Scans count again when `onSaved` has ended. */
  uploadCheckOrder(onSaved: (checkId: Id) => unknown) {
    return this.end(async () => {
      if (simpleCheckWayBillNo(this.draft) && !this.lists(this.draft)) this.unanswered.add(this.draft);
      this.draft = '';
      await this.lookUps.ended();
      await Promise.all([...this.unanswered].map(this.lookUp));
      if (this.unanswered.size) return; // a toast has told why
      const { parcelList } = this.state;
      if (!parcelList.length) return this.services.toast('请先扫描单号');
      await onSaved(await this.services.save(parcelList));
    });
  }

  cancel(onCancelled: () => void) {
    return this.end(() => this.services.cancel().then(onCancelled));
  }

  private async end(work: () => Promise<void>) {
    if (this.isEnding) return;
    this.isEnding = true;
    await work()
      .catch(passOnFault)
      .finally(() => (this.isEnding = false));
  }

  private lists(code: string) {
    return this.state.parcelList.some(({ f_mail_no }) => f_mail_no === code);
  }

  private take(code: string) {
    if (this.lists(code)) return this.refuse(duplicate);
    this.unanswered.add(code);
    void this.lookUps.track(this.lookUp(code));
  }

  private readonly lookUp = async (code: string) => {
    this.refusals.delete(code);
    const reply = await this.services.lookUp(code).catch(passOnFault);
    if (reply && (reply.e === '200' || !isBusy(reply.m))) {
      this.unanswered.delete(code);
      return this.takeReply(code, reply);
    }
    if (reply) this.services.toast(reply.m);
    this.lastLabel.forget(code);
  };

  private takeReply(code: string, { e, m, data }: ApiEnvelope<Partial<CheckParcel>>) {
    const id = e === '200' ? data?.f_parcel_id : undefined;
    if (id === undefined) {
      const refusal = (e !== '200' && m) || notFound;
      this.refusals.set(code, refusal);
      return this.refuse(notFound, refusal);
    }
    const { parcelList } = this.state;
    if (parcelList.some(({ f_parcel_id }) => isSameId(f_parcel_id, id))) return this.refuse(duplicate);
    this.set({ parcelList: [{ ...data, f_parcel_id: id }, ...parcelList] });
  }

  private refuse(phrase: string, text = phrase) {
    this.services.speak(phrase);
    this.services.toast(text);
  }
}
