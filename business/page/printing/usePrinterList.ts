import { use, useEffect, useEffectEvent, useState } from 'react';
import { formatArray } from '@/app/format/json';
import { passOnFault } from '@/app/hooks/failures';
import { useAsk } from '@/app/hooks/useAsk';
import { useGate } from '@/app/hooks/useGate';
import { useSubmit } from '@/app/hooks/useSubmit';
import { checkPermissions, ensurePermissions } from '@/app/device/permissions';
import { PageContext } from '@/app/navigation/hooks';
import { useClosePage } from '@/app/navigation/useClosePage';
import { useActions, useAppSelector, useStationId } from '@/app/store/hooks';
import { finishLoading, startLoading } from '@/app/store/loading';
import type { ChosenPrinter } from '@/app/store/printerRecord';
import { Toast } from '@/common/base/toast';
import { isAndroid, isIos } from '@/native/platform';
import { BLUETOOTH, choosePrinter, CLOUD, isCloudPrinter } from '@/business/components/printing/chosenPrinter';
import {
  addCloudPrinterAction,
  deleteCloudPrinterAction,
  getBindCloudPrinterAction,
  setDefaultBindDeviceAction,
} from '@/business/components/printing/printApi';
import {
  askToConnect,
  disconnectPrinter,
  searchPrinters,
  type FoundPrinter,
} from '@/business/components/printing/printerConnection';
import type { Id } from '@/business/domain/types/ids';
import { getPrinterInfo } from './supportedPrinters';

export const printerTabs = { bluetooth: 0, cloud: 1 } as const;

const searchTime = 30_000;

export interface CloudPrinter extends FoundPrinter {
  /** The binding. */
  id: Id;
}

const boxCode = /^(zvk_cloudprint_|zvkcloud)/;
/** The box that a scanned code names; undefined for any other code. */
export const readBoxId = (code: string) => (boxCode.test(code) ? code.replace('zvk_cloudprint_', '') : undefined);

/** Two printers of one name can't be told apart, so the first stands for both. */
export function addFound(list: FoundPrinter[], found: Partial<FoundPrinter>): FoundPrinter[] {
  const { name, udid = '' } = found;
  return !name || !getPrinterInfo(name) || list.some(known => known.name === name) ? list : [...list, { name, udid }];
}

/** True when the user has allowed it just now: a search that runs already finds nothing. */
const allowBluetooth = async () =>
  isAndroid() && !(await checkPermissions('Bluebooth')) && ensurePermissions('Bluebooth', '-开启蓝牙功能');

const actions = {
  choosePrinterTo: choosePrinter,
  startLoadingTo: startLoading,
  finishLoadingTo: finishLoading,
  setDefaultBindDeviceTo: setDefaultBindDeviceAction,
};

/** The printers to choose from: those that a Bluetooth search finds, and the station's cloud boxes. */
export function usePrinterList() {
  const { isTop } = use(PageContext);
  const ask = useAsk();
  const close = useClosePage();
  const { choosePrinterTo, startLoadingTo, finishLoadingTo, setDefaultBindDeviceTo } = useActions(actions);
  const userId = useStationId();
  const chosen = useAppSelector(state => state.print.lastPrinterInfo);
  const [tab, setTab] = useState<number>(isCloudPrinter(chosen) ? printerTabs.cloud : printerTabs.bluetooth);
  const [found, setFound] = useState<FoundPrinter[]>([]);
  const [boxes, setBoxes] = useState<CloudPrinter[]>([]);
  const [hasFoundNone, setFoundNone] = useState(false);
  const [round, setRound] = useState(0);
  const loadAgain = () => setRound(current => current + 1);

  const tellEmptySearch = useEffectEvent(() => setFoundNone(!found.length));
  const loadBoxes = useEffectEvent(async () => {
    const reply = await ask(getBindCloudPrinterAction, { ext5: userId, uid: userId });
    return formatArray(reply?.records).map(({ deviceName = '', deviceId, id }) => ({
      name: deviceName,
      udid: String(deviceId),
      id,
    }));
  });

  const letGo = useEffectEvent(() => {
    if (isAndroid() && tab === printerTabs.bluetooth) disconnectPrinter(chosen); // a connected printer can't be found
  });
  useEffect(() => {
    letGo();
    void allowBluetooth().then(isNew => isNew && loadAgain());
  }, []);

  useEffect(() => {
    if (!isTop) return;
    if (tab === printerTabs.cloud) {
      let isWanted = true;
      loadBoxes().then(list => isWanted && setBoxes(list), passOnFault);
      return () => {
        isWanted = false;
      };
    }
    const stopSearch = searchPrinters(device => setFound(list => addFound(list, device)));
    const timer = setTimeout(() => {
      stopSearch();
      tellEmptySearch();
    }, searchTime);
    return () => {
      clearTimeout(timer);
      stopSearch();
    };
  }, [isTop, tab, round]);

  const connect = async (printer: ChosenPrinter) => {
    void startLoadingTo(`开始连接打印机${String(printer.model)},请稍等....`);
    try {
      return (await askToConnect(printer)).type === 'success';
    } finally {
      void finishLoadingTo();
    }
  };

  const bindBox = useSubmit(async (code: string) => {
    const deviceId = readBoxId(code);
    if (!deviceId) return;
    if (boxes.some(({ udid }) => udid === deviceId)) return Toast.showShortCenter('该云打印已绑定');
    await ask(addCloudPrinterAction, { ext5: userId, uid: userId, deviceId });
    loadAgain();
  });
  const unbind = useSubmit(async ({ id }: CloudPrinter) => {
    await ask(deleteCloudPrinterAction, { id });
    setBoxes(list => list.filter(box => box.id !== id));
  });

  // The next box moves up under the finger.
  const unbindBox = useGate(unbind);

  const chooseBox = useGate(({ name, udid, id }: CloudPrinter) => {
    void setDefaultBindDeviceTo({ stationId: userId, deviceId: udid });
    close();
    void choosePrinterTo(userId, { name, udid, id, printerType: CLOUD });
  });

  return {
    tab,
    found,
    boxes,
    chosen,
    hasFoundNone,
    closeHint: () => setFoundNone(false),
    selectTab(next: number) {
      setTab(next);
      setFound([]);
      setBoxes([]);
      loadAgain();
    },
    async chooseFound({ name, udid }: FoundPrinter) {
      const printer = { ...getPrinterInfo(name), name, udid, printerType: BLUETOOTH };
      if (!isIos() || (await connect(printer))) close();
      void choosePrinterTo(userId, printer);
    },
    chooseBox,
    bindBox,
    unbindBox,
  };
}
