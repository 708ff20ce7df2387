/*
 * Joins the inbound engine to the app: `createServices` wraps store, storage, voice, printer,
 * files and native modules in the plain functions that the engine calls. What concerns the station
 * goes through one `station` function, which stays with the login the page was opened under, even
 * after another one has begun. `createServer` builds the requests on the same function and adds
 * the station's id to them itself. Create the services anew for each opening of a page, since they
 * remember its login and that its printer was let go.
 */
import { AppState } from 'react-native';
import { targetOf } from '@/app/navigation/targets';
import { ensurePermissions } from '@/app/device/permissions';
import { uploadQiNiuImage } from '@/app/device/photos';
import { barGunModel } from '@/app/device/scannerModels';
import { bindAsk, type Ask } from '@/app/hooks/useAsk';
import { onBack } from '@/app/navigation/backSwipe';
import type { useNavigation } from '@/app/navigation/hooks';
import { apiDeps } from '@/app/request/apiDeps';
import { getPhoneByMailNoApi, getQiniuUpTokenApi } from '@/app/request/commonApi';
import { getDeSerializer, setSerializer } from '@/app/storage/storage';
import { bindActions, dispatchOfLogin } from '@/app/store/hooks';
import { hasEnded, loginOf } from '@/app/store/middleware';
import { finishLoading, startLoading } from '@/app/store/loading';
import type { AppStore } from '@/app/store/store';
import { clickRecord } from '@/app/voice/clickRecord';
import { errorsApart } from '@/app/voice/errorsApart';
import { playVoice } from '@/app/voice/playSound';
import { PromptQueue } from '@/app/voice/promptQueue';
import { AppAlert, Toast } from '@/common/base/toast';
import { savePictureToAlbum } from '@/native/album';
import { onDeviceEvent } from '@/native/events';
import { deleteFile, fileExists } from '@/native/files';
import { PlayVoiceUtils, UserInfoUtils } from '@/native/modules';
import { isAndroid, isIos } from '@/native/platform';
import { speechRecogtion, stopNoResultRecognition } from '@/native/speech';
import { getLabelText, initConnectPrint, printLabelCmd } from '@/business/components/printing/inboundLabels';
import { disconnectPrinter } from '@/business/components/printing/printerConnection';
import {
  getUnsettledParcelAccountApi,
  getUnsettledParcelAccountNumApi,
} from '@/business/domain/company/cooperationApi';
import { findCustomerByName, getPhoneUser } from '@/business/domain/contactBook/contactBook';
import {
  checkMailNoApi,
  getParcelInfoByMailNoApi,
  savePacketAction,
  updateParcelPicApi,
} from '@/business/domain/parcel/parcelApi';
import { queryAccountTermApi } from '@/business/domain/setting/configApi';
import { queryNoticeConfigAction } from '@/business/domain/setting/settingLoaders';
import { setRkSettingData } from '@/business/domain/setting/settingRecords';
import { needRecordAction, stationRecords, type StationRecord } from '@/business/domain/setting/stationRecords';
import { tellOnce } from '@/business/domain/sharedLoad';
import { queryShelfApi, queryShelfMaxNumDetailApi, setShelvesMax } from '@/business/domain/shelf/shelfApi';
import type { Id } from '@/business/domain/types/ids';
import { asyncCustomerUtils } from './asyncCustomerUtils';
import { getCompanyByMail, getCooperationCourierList } from './recognition';
import { getInitAutoNumber, saveAcceptedNumber } from './autoNumber';
import { type InboundCamera, type InboundServer, type InboundServices, type Station } from './engine/services';
import { readScanList, storeScanList, writeScanList } from './scanList';

interface LabelPhoto {
  userId: Id;
  qiNiuToken: string;
  uriPath: string;
  mailNo: string;
  parcelId?: Id;
  /** Anything but "input" is a photo of a hand-out. */
  type?: string;
}

/** Stores a parcel's photo in the cloud and returns its address; empty when that failed, after a toast. */
const uploadQiniuPic = ({ userId, qiNiuToken, uriPath, mailNo, type = 'input' }: LabelPhoto) =>
  uploadQiNiuImage({
    qiNiuToken,
    filePath: uriPath,
    fileName: `${type === 'input' ? 'input' : 'outgood'}_${mailNo}_${Date.now()}${userId}.jpg`,
  });

/** A terminal's scanner needs no steering. */
const noCamera: InboundCamera = {
  hasFullScreen: false,
  start() {},
  stop() {},
  clearForm() {},
  forgetPhone() {},
  setTorch() {},
};

/**
 * `bindActions` keeps these names, so `bound.set` is `setRkSettingData`. The type of this object
 * also types the `bound` that `createServer` receives.
 */
const actions = {
  set: setRkSettingData,
  setShelvesMax,
  needRecordAction,
  queryNoticeConfigAction,
  printLabelCmd,
  initConnectPrint,
};

/**
 * Flattens four slices of the store into what the engine knows as its station. A user without an
 * id gets an empty string, so `userId` is never undefined.
 */
function stationOf({ user, setting, shelf, express }: ReturnType<AppStore['getState']>): Station {
  const { rkSettingData, noticeSetData, photoInputGoodsSettingData } = setting;
  const { expressCompanyList, selectCompanyList } = express;
  const { userInfo } = user;
  return {
    userId: userInfo.userId ?? '',
    userInfo,
    rkSettingData,
    noticeSetData,
    photoInputGoodsSettingData,
    shelvesMax: shelf.shelvesMax,
    expressCompanyList,
    selectCompanyList,
  };
}

/** What inbound pages run on in the app: its store, servers and phone. */
export function createServices(
  store: AppStore,
  { pushTo, popTo }: ReturnType<typeof useNavigation>,
  camera: InboundCamera = noCamera,
): InboundServices {
  const dispatch = dispatchOfLogin(store);
  const bound = bindActions(dispatch, actions);
  // A reply that outlives the login settles what its own station keeps, not the next one's.
  let ownState = store.getState();
  // Taken once, at creation: later comparisons ask whether this very login has ended, not whether
  // somebody is logged in.
  const login = loginOf(ownState);
  const station = () => {
    // The state is taken over on a call, not on a change of the store. Once the login has ended,
    // the one read by the last call before that remains, and ids and settings keep coming from it.
    if (!hasEnded(login, store.getState())) ownState = store.getState();
    return stationOf(ownState);
  };
  // A function, not a value, so that storage keys and requests are built from the station as it is
  // at the moment of the call.
  const userId = () => station().userId;
  // Tells whether the record can be used: a failed load gives false instead of a rejection, and so
  // does a load that succeeds after the login has ended.
  const need = (record: StationRecord) =>
    bound.needRecordAction(record).then(
      () => !hasEnded(login, store.getState()),
      () => false,
    );
  // Whoever scans at a terminal hears of each label that isn't taken.
  const prompts = new PromptQueue({
    // A page that passes no camera is recognised by the very object `noCamera`. There three
    // refused labels give "错误" three times, whereas a camera reports one label over and over and
    // would never stop talking.
    keepsRepeats: phrase => camera === noCamera && phrase === '错误',
    speak: errorsApart(),
  });
  // Turns true when the page lets its printer go and stays so. A label printed afterwards must
  // then let go of the printer again, because nobody else will.
  let hasClosed = false;
  const letPrinterGo = () => isAndroid() && disconnectPrinter(store.getState().print.lastPrinterInfo);
  return {
    now: () => new Date(),
    station,
    need,
    server: createServer(bindAsk(dispatch), bound, station, need),
    storage: {
      read: key => getDeSerializer({ userId: userId(), key }),
      write: (key, value) => setSerializer({ userId: userId(), key, value }),
      readScanList: () => readScanList(userId()),
      writeScanList: rows => writeScanList(userId(), rows),
      storeScanList: () => storeScanList(userId()),
    },
    numbering: {
      // The record is stored per `parcelEncodeType`: with '4' its key is `autoNumber4`. Reading
      // the setting at the call therefore resumes the series that belongs to the present way of
      // numbering.
      getInitAutoNumber: shelvesMax =>
        getInitAutoNumber({ userId: userId(), rkSettingData: station().rkSettingData, shelvesMax }),
      // The station's id and settings come after the spread and so win over fields of the same
      // name in `accepted`.
      saveAcceptedNumber: accepted =>
        saveAcceptedNumber({ ...accepted, userId: userId(), rkSettingData: station().rkSettingData }),
    },
    contacts: {
      find: findCustomerByName,
      getPhoneUser: phone => getPhoneUser(phone, userId()),
      updateCustomerInfo: recipient => void asyncCustomerUtils({ ...recipient, userId: userId() }).catch(() => {}), // the server knows the recipient
    },
    voice: {
      say: prompts.playVoiceUtil,
      sayAtOnce: playVoice,
      interrupt: prompts.interrupt,
      tone: () => isAndroid() && PlayVoiceUtils.playTone(),
      listen: prompts.listen,
    },
    speech: {
      isAllowed: () => ensurePermissions('audio'),
      start: () => speechRecogtion({ endTime: '1800' }),
      stop: stopNoResultRecognition,
    },
    listen: onDeviceEvent,
    listenToBackKey: onBack,
    tell: { center: Toast.showShortCenter, bottom: Toast.showShortBottom, long: Toast.showLongCenter },
    alert: AppAlert.alert,
    pushTo: (...target) => void pushTo(targetOf(...target)),
    popTo: () => void popTo(),
    camera,
    // `InboundEngine.showWork` calls this just when its wish changes, so a start is followed by a
    // finish and not by a second start.
    overlay: isShown => void dispatch(isShown ? startLoading() : finishLoading()),
    printLabelCmd: (packet, { barcode, hidesLetter }) => {
      void bound.printLabelCmd(getLabelText(packet, hidesLetter), barcode);
      if (hasClosed) letPrinterGo(); // a save may end after its page
    },
    initConnectPrint: () => void bound.initConnectPrint(),
    disconnectPrinter: () => {
      hasClosed = true;
      letPrinterGo();
    },
    files: {
      // A photo that is already gone is no failure, as the file is looked for first.
      remove: async path => {
        if (await fileExists(path)) await deleteFile(path);
      },
      // Does nothing except on iOS.
      copyToAlbum: async path => {
        if (isIos() && (await fileExists(path))) await savePictureToAlbum(path);
      },
    },
    setSettings: fields => void bound.set(fields),
    clickRecord: (eventKey, eventName) => void clickRecord({ eventKey, eventName }),
    isAppActive: () => AppState.currentState === 'active',
    terminal: {
      isReady: barGunModel,
      // Sets the same native switch that `LabelCamera` sets on iOS.
      takePhotos: isOn => UserInfoUtils.setInputGoodsImage(isOn ? 'open' : 'close'),
    },
  };
}

function createServer(
  ask: Ask,
  bound: ReturnType<typeof bindActions<typeof actions>>,
  station: () => Station,
  need: InboundServices['need'],
): InboundServer {
  // Some requests name it `stationId`, others `userId`; both carry this one value.
  const stationId = () => station().userId;
  /** A page asks for much when it opens. */
  const _options = { tell: tellOnce };
  const wholeReply = { ..._options, withRaw: true, shouldHandleError: false } as const;
  // Takes the place of a null or undefined reply, so that the engine has an object to look into. A
  // rejected request still rejects.
  const refused = { e: '' };
  return {
    refreshStation({ loadsNoticeSettings }) {
      if (loadsNoticeSettings) void bound.queryNoticeConfigAction({ userId: stationId(), _options });
      // Nobody waits for these loads, and a failed one needs no handler because `need` has turned
      // it into false.
      for (const record of stationRecords) void need(record);
    },
    queryShelf: () => queryShelfApi({ userId: stationId(), _options }),
    async getCompanyByMail(mailNo) {
      // Waits before `station()` is read, so that the recognition sees the list just loaded.
      // Without a list the waybill has no company, which is an answer and not an error.
      if (!(await need('companies'))) return {};
      return getCompanyByMail({ expressCompanyList: station().expressCompanyList, mailNo });
    },
    getCooperationCourierList: companyId =>
      getCooperationCourierList({ selectCompany: { companyId }, userId: stationId() }),
    getPhoneByMailNo: query => getPhoneByMailNoApi({ ...query, stationId: stationId() }),
    // The check can run before a company is known; both fields are then sent as empty strings.
    checkMailNo: (mailNo, { companyId = '', companyName = '' }) =>
      checkMailNoApi({ mailNo, companyId, companyName, userId: stationId() }),
    getUnsettledParcelAccountNum: async () =>
      (await getUnsettledParcelAccountNumApi({ stationId: stationId(), _options: wholeReply })) ?? refused,
    queryAccountTerm: async () => (await queryAccountTermApi({ userId: stationId(), _options: wholeReply })) ?? refused,
    getUnsettledParcelAccount: async (companyId, expId) =>
      (await getUnsettledParcelAccountApi({ stationId: stationId(), companyId, expId, _options: wholeReply })) ??
      refused,
    // The device type and the station follow the spread, so a request can't override them.
    savePacket: request =>
      ask(savePacketAction, {
        ...request,
        source: apiDeps.deviceType,
        stationId: stationId(),
        stationName: station().userInfo.stationName ?? '',
      }),
    getParcelInfoByMailNo: mailNo => getParcelInfoByMailNoApi({ stationId: stationId(), mailNo }),
    refreshShelvesMax: async known => {
      // A failed request stores the `known` maxima again and thus changes nothing, while a reply
      // of null or undefined empties them through the line below.
      const maxima = await queryShelfMaxNumDetailApi({ stationId: stationId(), _options }).catch(() => known); // a toast has shown why
      bound.setShelvesMax(maxima ?? {});
    },
    getUploadToken: async () => (await getQiniuUpTokenApi({}))?.upToken ?? '',
    // Leaves `type` out, so the file name begins with `input_`. The milliseconds in it give a
    // second photo of the same waybill another name.
    uploadPhoto: (qiNiuToken, uriPath, mailNo) => uploadQiniuPic({ userId: stationId(), qiNiuToken, uriPath, mailNo }),
    updateParcelPic: request => updateParcelPicApi({ ...request, stationId: stationId() }),
  };
}
