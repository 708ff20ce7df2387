import dayjs from 'dayjs';
import { notice } from '@/business/domain/codes';
import type { InboundEngine } from './InboundEngine';
import { waitBriefly } from './patience';

/** What an inbound page does when it opens, comes to the front, is covered and closes. */
export class PageLife {
  private listeners: (() => void)[] = [];
  /** The parcel that couldn't join the batch when the page was to close. */
  private leftBehind = '';
  /** The operator has left; the page waits for parcels that are saved by themselves. */
  isLeaving = false;

  constructor(private readonly engine: InboundEngine) {}

  componentDidMount = () => {
    const { switches, services } = this.engine;
    if (switches.stopsTerminalPhotos) services.terminal.takePhotos(false);
  };

  /** Once; on most pages after they have slid in, since the camera comes first. */
  initData = () => {
    const { services, switches, isSingle, bills, station } = this.engine;
    const { storage } = services;
    const quietly = (work: Promise<unknown>) => void work.catch(() => {}); // the page works without it
    quietly(services.server.queryShelf().then(shelves => this.engine.set({ shelfInfoList: shelves ?? [] })));
    quietly(bills.load());
    if (switches.matchesMaskedPhones)
      quietly(
        storage
          .read<string>('matchLocalMobile')
          .then(stored => services.setSettings({ matchLocalMobile: stored || '1' })),
      );
    if (!isSingle && switches.camera)
      quietly(storage.read('showHelpModal').then(seen => this.engine.set({ showHelpModal: !seen })));
    if (switches.savesByItself)
      quietly(storage.read('bargunAutoInput').then(stored => this.engine.set({ autoPacket: stored === 'true' })));
    if (switches.camera === 'frame') {
      quietly(
        storage.read('hhscanmodel').then(model => this.engine.set({ scanModel: model === 'all' ? 'all' : 'single' })),
      );
      if (services.camera.hasFullScreen)
        quietly(
          storage.read('scanModelInfoModal').then(seen => this.engine.set({ showSmsSendInfoModal: seen !== 'close' })),
        );
    }
    services.camera.start(isSingle, Boolean(station.photoInputGoodsSettingData.photoInput));
    if (isSingle)
      quietly(services.need('labels').then(() => !this.engine.presence.isClosed && services.initConnectPrint()));
  };

  componentWillAppear = () => {
    const { engine } = this;
    const { services, switches, intake, photo, batch, numbers, station } = engine;
    services.server.refreshStation(switches);
    engine.set({ pickerCompanyModal: false, showRealnameModal: !station.userInfo.userCradNo });
    this.compareNoticeTime();
    this.listeners = [
      services.listenToBackKey(this.onBackPressed),
      services.voice.listen(),
      services.listen('ScanView_result', intake.scanCodeCallback),
      ...(switches.shelfCodes ? [services.listen('ScanView_hj', intake.scanHjCallback)] : []),
      ...(switches.hasLabelPhotos ? [services.listen('takePhoto', photo.takePhotoCallback)] : []),
    ];
    void engine.presence
      .arrive(() => Promise.allSettled([batch.restore(), numbers.initAutoNumber()]))
      .then(() => engine.questions.openNext());
    engine.showWork();
  };

  /** When the page comes to the front, and when the notice settings arrive after it. */
  compareNoticeTime = () => {
    const { services, station } = this.engine;
    const { noticeType } = station.noticeSetData;
    const now = dayjs(services.now());
    this.engine.set({
      isPassNow:
        noticeType?.noticeType !== notice.定时通知 || !now.isBefore(`${now.format('YYYY-MM-DD')} ${noticeType.time}`),
    });
  };

  /** A page further up the stack gets the scans from now on. */
  componentWillDisappear = () => {
    this.listeners.splice(0).forEach(remove => remove());
    this.engine.presence.leave();
    this.engine.showWork();
  };

  componentWillUnmount = () => {
    const { services, switches, station, presence, photo, voiceInput, intake } = this.engine;
    const photoInput = Boolean(station.photoInputGoodsSettingData.photoInput);
    if (!switches.camera && !intake.isIdle) services.voice.sayAtOnce('错误'); // labels that still wait are lost
    presence.close();
    this.engine.showWork();
    voiceInput.abort();
    photo.deleteWaiting();
    services.camera.stop(photoInput);
    if (switches.stopsTerminalPhotos) services.terminal.takePhotos(photoInput);
    services.disconnectPrinter();
  };

  onBackPressed = () => {
    const { isSingle, state, saving, presence, batch } = this.engine;
    if (saving.isAutomatic && !saving.isPressed) {
      if (this.isLeaving || this.isSecondTry || presence.isClosed) this.leaveAtOnce();
      else void this.leaveBehindSaves();
      return true;
    }
    if (state.isSubmitting) return true; // the operator is yet to hear how it went
    if (isSingle) return this.leaveSingle();
    const isOnly = state.barcode !== '' && !state.scanResultList.length;
    void this.closeWith(isOnly && !batch.isAddressed, () => {
      if (this.engine.state.scanResultList.length) this.engine.set({ noSaveListModal: true });
      else this.engine.services.popTo();
    });
    return true;
  };

  /** The parcel on the form couldn't join the batch when the page was to close. */
  private get isSecondTry() {
    const { barcode } = this.engine.state;
    return barcode !== '' && barcode === this.leftBehind;
  }

  private leaveSingle() {
    void this.engine.photo.deleteUnhandled().catch(() => {});
    this.engine.services.popTo();
    return true;
  }

  /** What hasn't gone out isn't sent any more. */
  private leaveAtOnce() {
    this.engine.presence.close();
    this.setLeaving(false);
    this.leaveSingle();
  }

  /** Parcels that are saved by themselves sounded taken, and labels behind them may still wait. One that isn't stored keeps the page open. */
  private async leaveBehindSaves() {
    const { engine } = this;
    const { turns, saving, services, form } = engine;
    if (!form.isWaybillUnfinished) form.finishTyping();
    if (turns.areOver && !engine.state.barcode) return this.leaveSingle();
    this.setLeaving(true);
    do await turns.take(() => saving.ended());
    while (!turns.areOver);
    this.setLeaving(false);
    if (engine.presence.isClosed) return;
    this.leftBehind = engine.state.barcode;
    if (!this.leftBehind) return engine.presence.isShown && this.leaveSingle();
    services.voice.say('错误');
    if (!engine.questions.areOpen) services.tell.long(saving.obstacle);
  }

  private setLeaving(isLeaving: boolean) {
    this.isLeaving = isLeaving;
    this.engine.showWork();
  }

  /** "稍后处理": the rows stay on the device. What is read while it still stores them is taken along, too. */
  leave = () => {
    const { engine } = this;
    if (engine.state.isSubmitting) return;
    engine.set({ noSaveListModal: false });
    const go = async () => {
      const { barcode } = engine.state;
      if (!(await engine.batch.isKept()) || !engine.presence.isShown) return;
      if (engine.state.barcode === barcode) engine.services.popTo();
      else this.leave();
    };
    void this.closeWith(true, () => void go());
  };

  /**
   * A parcel on the form that sounded taken joins the batch first. If it can't, the page stays, but goes with the second try.
   * `awaitsAnswers`: also what is still asked for may reach its parcel.
   */
  private async closeWith(awaitsAnswers: boolean, go: () => void) {
    const { engine } = this;
    if (!awaitsAnswers && !engine.state.barcode && engine.turns.areOver) return go();
    engine.set({ isSubmitting: true });
    engine.form.finishTyping();
    if (awaitsAnswers) {
      await waitBriefly(() => engine.checksComplete());
      await engine.questions.answered(); // the page closes on a dead line, but never over one
    }
    const { isSecondTry } = this;
    const isLost = awaitsAnswers && engine.turns.areOver && !engine.batch.isAddressed;
    if (isLost && engine.state.barcode && engine.isChecking) engine.services.voice.sayAtOnce('错误'); // it sounded taken
    const hasJoined = isLost || (await this.takeAllAlong().catch(() => false));
    engine.set({ isSubmitting: false });
    if (!hasJoined) this.leftBehind = engine.state.barcode;
    if (engine.presence.isShown && (hasJoined || isSecondTry)) go();
  }

  /** A label may come meanwhile. */
  private async takeAllAlong(): Promise<boolean> {
    return (await this.engine.batch.takeAlong()) && (this.engine.turns.areOver || this.takeAllAlong());
  }
}
