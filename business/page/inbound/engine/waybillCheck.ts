/*
 * Has the server check a waybill and turns the reply into a tag, a spoken warning and, for some
 * replies, a question to the operator. A check first resets the tag, then asks and warns; the
 * page's phoneStep decides whether the phone look-up runs beside it or after it. Before a question
 * is shown the saving is told to need a press, and the answer lets it go on. Replies come late, so
 * the parcel's place in form or batch is looked up again before it is touched.
 */
import { simpleCheckWayBillNo } from '@/app/format/validators';
import type { ExpressCompany } from '@/app/store/companyRecords';
import type { MailNoCheck } from '@/business/domain/types/parcel';
import type { InboundEngine } from './InboundEngine';
import { noContacts, noParcel, noWarning, type InboundState } from './state';
import { warningOf, warnsOfAll } from './warnings';

/** Asks the server whether a waybill may come in: stored already, intercepted, to be paid and the like. */
export class WaybillCheck {
  /** Waybills whose check got no answer, and their companies. */
  private readonly unanswered = new Map<string, Partial<ExpressCompany>>();

  constructor(private readonly engine: InboundEngine) {}

  async check(mailNo: string, company: Partial<ExpressCompany>) {
    const { engine } = this;
    const { phoneStep } = engine.switches;
    const { companyId } = company;
    this.tag(mailNo, '0');
    if (!simpleCheckWayBillNo(mailNo) || companyId === undefined) {
      if (phoneStep === 'afterWaybillCheck') engine.services.voice.say('错误');
      return;
    }
    this.unanswered.delete(mailNo);
    const check = this.ask(mailNo, company);
    // The check is already under way and is awaited further down, so neither request waits for the
    // other.
    if (phoneStep === 'besideWaybillCheck')
      void engine.start(engine.phones.lookUp(mailNo, engine.state.inputPhone), mailNo);
    // Remembered for askAgain and thrown on, so the caller learns of the failure and
    // findAfterCheck isn't reached.
    await check.catch((failure: unknown) => {
      this.unanswered.set(mailNo, company);
      throw failure;
    });
    if (phoneStep === 'afterWaybillCheck') await engine.phones.findAfterCheck(mailNo, companyId);
  }

  private async ask(mailNo: string, company: Partial<ExpressCompany>) {
    const reply = await this.engine.services.server.checkMailNo(mailNo, company);
    await this.warn(mailNo, reply ?? {});
  }

  /** Once more where no answer came: a parcel without its tag would come in as a plain one. */
  askAgain() {
    // Parcels that have left both form and batch are dropped without a new request.
    for (const [mailNo, company] of this.unanswered)
      if (this.engine.placeOf(mailNo)) void this.engine.start(this.ask(mailNo, company), mailNo);
    this.unanswered.clear();
  }

  private tag(mailNo: string, tag: string) {
    const place = this.engine.placeOf(mailNo);
    if (place === 'form') this.engine.set({ wayBillType: tag });
    else if (place) this.engine.batch.change(mailNo, { type: tag });
  }

  private async warn(mailNo: string, reply: MailNoCheck) {
    const { switches, services, questions, saving } = this.engine;
    if (!this.engine.placeOf(mailNo)) return;
    // A repeat ends here, before the tagging, so the parcel keeps the '0' that check gave it.
    if (switches.hasFullWarnings && reply.repeatNo) {
      services.voice.say('重复入库');
      saving.needsPress();
      return questions.show('repeat', mailNo, { repeatModalShow: true });
    }
    this.tag(mailNo, String(reply.tag || '0'));
    if (!Number(reply.tag)) return;
    const settings = (await services.need('warnings')) ? this.engine.station.rkSettingData : warnsOfAll;
    const warning = warningOf(reply, settings, switches.hasFullWarnings);
    // The wait for the settings may have outlasted the parcel, hence the second look.
    if (!warning || !this.engine.placeOf(mailNo)) return;
    services.voice.say(warning.voice);
    // With full warnings, fresh goods have no title: the voice is enough and saving isn't held up.
    if (!warning.title) return;
    saving.needsPress();
    const commonErrorForbidInput = switches.hasFullWarnings ? Number(reply.forbidInput ?? 0) : 0;
    questions.show('warning', mailNo, {
      commonErrorModal: true,
      commonErrorTitle: warning.title,
      commonErrorForbidInput,
    });
  }

  // The answers

  allowRepeat = () => this.answer({ repeatModalShow: false });

  refuseRepeat = () => this.answer({ repeatModalShow: false }, this.takeOut);

  /** "剔除" */
  removeParcel = () => this.answer(noWarning, this.takeOut);

  keepParcel = () => this.answer(noWarning);

  private answer(closed: Partial<InboundState>, act?: (mailNo: string) => void) {
    this.engine.saving.mayGoOn();
    this.engine.questions.answer(closed, act);
  }

  /** A parcel that has no phone yet leaves the form too. */
  private takeOut = (mailNo: string) => {
    // The form may hold another parcel by now, so it is cleared only if this waybill is still in
    // it.
    this.engine.form.takeOut(mailNo);
    if (this.engine.placeOf(mailNo) === 'form') this.engine.set({ ...noParcel, ...noContacts });
  };
}
