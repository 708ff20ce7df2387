import { simpleCheckWayBillNo } from '@/app/format/validators';
import type { ExpressCompany } from '@/app/store/companyRecords';
import type { MailNoCheck } from '@/business/domain/types/parcel';
import type { InboundEngine } from './InboundEngine';
import { noContacts, noParcel, noWarning, type InboundState } from './state';
import { warningOf, warnsOfAll } from './warnings';

/** Asks the server whether a waybill may come in: stored already, intercepted, to be paid and the like. */
export class WaybillCheck {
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
    const check = engine.services.server.checkMailNo(mailNo, company);
    if (phoneStep === 'besideWaybillCheck')
      void engine.start(engine.phones.lookUp(mailNo, engine.state.inputPhone), mailNo);
    await this.warn(mailNo, (await check) ?? {});
    if (phoneStep === 'afterWaybillCheck') await engine.phones.findAfterCheck(mailNo, companyId);
  }

  private tag(mailNo: string, tag: string) {
    const place = this.engine.placeOf(mailNo);
    if (place === 'form') this.engine.set({ wayBillType: tag });
    else if (place) this.engine.batch.change(mailNo, { type: tag });
  }

  private async warn(mailNo: string, reply: MailNoCheck) {
    const { switches, services, questions, saving } = this.engine;
    if (!this.engine.placeOf(mailNo)) return;
    if (switches.hasFullWarnings && reply.repeatNo) {
      services.voice.say('重复入库');
      saving.needsPress();
      return questions.show('repeat', mailNo, { repeatModalShow: true });
    }
    this.tag(mailNo, String(reply.tag || '0'));
    if (!Number(reply.tag)) return;
    const settings = (await services.need('warnings')) ? this.engine.station.rkSettingData : warnsOfAll;
    const warning = warningOf(reply, settings, switches.hasFullWarnings);
    if (!warning || !this.engine.placeOf(mailNo)) return;
    services.voice.say(warning.voice);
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

  refuseRepeat = () =>
    this.answer({ repeatModalShow: false }, mailNo => {
      this.engine.form.takeOut(mailNo);
      if (this.engine.switches.clearsRefusedRepeat) this.clearForm(mailNo);
    });

  /** "剔除" */
  removeParcel = () =>
    this.answer(noWarning, mailNo => {
      this.engine.form.takeOut(mailNo);
      this.clearForm(mailNo);
    });

  keepParcel = () => this.answer(noWarning);

  private answer(closed: Partial<InboundState>, act?: (mailNo: string) => void) {
    this.engine.saving.mayGoOn();
    this.engine.questions.answer(closed, act);
  }

  /** A parcel that has no phone yet leaves the form too. */
  private clearForm(mailNo: string) {
    if (this.engine.placeOf(mailNo) === 'form') this.engine.set({ ...noParcel, ...noContacts });
  }
}
