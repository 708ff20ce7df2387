/*
 * Lets an order be entered, edited or copied, and then saved and optionally printed. One
 * OrderForm, made when the page mounts, holds what is entered; the page redraws on its changes and
 * hands it to the sections, which write back through its methods. Focus tells the form when to
 * load or reset, and a map event brings it a street. Both buttons share one submit, which first
 * asks the form for a finished request, then saves it, and then picks the next page from where the
 * user came.
 */
import { use, useRef, useState, useSyncExternalStore, type ComponentRef } from 'react';
import { Keyboard, View } from 'react-native';
import { ensurePermissions } from '@/app/device/permissions';
import { useGate } from '@/app/hooks/useGate';
import { useLoad } from '@/app/hooks/useLoad';
import { useSubmit } from '@/app/hooks/useSubmit';
import { PageContext, useIsOpen, useNavigation, usePageFocus } from '@/app/navigation/hooks';
import { findTopmost } from '@/app/navigation/routes';
import { useClosePage } from '@/app/navigation/useClosePage';
import { useDeviceEvent } from '@/app/navigation/usePageEvent';
import { useReturnTo } from '@/app/navigation/useReturnTo';
import { useActions, useAppStore, useStationId } from '@/app/store/hooks';
import { refreshOrderSetAction } from '@/business/domain/setting/settingLoaders';
import { MapWebService } from '@/business/domain/mapWebService';
import { Toast } from '@/common/base/toast';
import { AlertDialog } from '@/common/components/dialogs/CommonDialog';
import { KeyboardAwareScroll } from '@/common/components/page/KeyboardAwareScroll';
import { Page } from '@/common/components/page/Page';
import { LocationUtils } from '@/native/modules';
import { ActionButton, ButtonBar } from '../parts/buttons';
import { look } from '../parts/look';
import { useSendService } from '../useSendService';
import { cellHeight } from './cells';
import { ClipboardParseCard } from './ClipboardParseCard';
import { CommonContactListView } from './CommonContactListView';
import { CourierRows } from './CourierRows';
import { CreateExpressInfoView } from './CreateExpressInfoView';
import { CreateOrderPersonView } from './CreateOrderPersonView';
import type { CounterOrderRequest } from './orderFields';
import { OrderForm, type OrderFormParams } from './OrderForm';
import { partyBook } from './parties';

interface Params extends OrderFormParams {
  type?: 'create';
  /** Hears what an edit has sent. */
  callback?: (request: CounterOrderRequest) => void;
}

/**
 * Compared word for word with the failure's message, so a difference of one character would still
 * give the toast but no longer open the dialog.
 */
const serviceOff = '无法定位，因为您的设备没有启用定位服务，请到设置中启用';
/**
 * Equals the marginTop of a person block. The sender's block comes first in the scroller, so its
 * top is known, while the receiver's has to be measured.
 */
const firstBlockTop = 10;

/** The street at which the phone is; undefined after a failure, which a toast has shown. */
async function findOwnAddress(onServiceOff: () => void) {
  if (!(await ensurePermissions('Location'))) return undefined;
  try {
    // A position without an address becomes an empty text, which keeps undefined as the sign of
    // failure.
    return (await MapWebService.addressAt(await LocationUtils.getLocation({}))) ?? '';
  } catch (failure) {
    const { message } = failure as Error;
    Toast.showShortBottom(message);
    if (message === serviceOff) setTimeout(onServiceOff, 100);
    return undefined;
  }
}

/** What comes back emptied is a form for a new order, whatever it was before. */
const newOrder: Params = { type: 'create', needResetData: true };

export default function CreateOrderPage({ navParams }: { navParams: Params }) {
  // A reset replaces the parameters as a whole. With originFrom 'otherModify', orderId 7 and
  // needResetData, the page below sees neither origin nor id nor callback, so it has the title of
  // a new order and reports no edit.
  const { type, originFrom, orderId, needResetData, callback } = navParams.needResetData ? newOrder : navParams;
  const store = useAppStore();
  const send = useSendService();
  const stationId = useStationId();
  const { pushTo } = useNavigation();
  const closePage = useClosePage();
  const returnTo = useReturnTo();
  const isOpen = useIsOpen();
  const { route } = use(PageContext);
  // The initialiser runs once per mounted page, so the entries outlive each redraw. The real-name
  // setting is passed as a function because it is read from the store at the time of the check,
  // after the refresh below may have changed it.
  const [form] = useState(() => {
    const { userId = '', provinceName = '', cityName = '', areaName = '' } = store.getState().user.userInfo;
    const home = { province: provinceName, city: cityName, area: areaName };
    const isNeedRealName = () => store.getState().setting.orderSetData.isNeedRealName === '1';
    return new OrderForm({ send, book: partyBook(userId), home, isNeedRealName }, navParams);
  });
  // Both methods are passed unbound, so they must work without their object. getState has to
  // return the same object until something changes, or React would redraw without end.
  const state = useSyncExternalStore(form.subscribe, form.getState);
  const [showAlertStatus, setShowAlertStatus] = useState(false);

  usePageFocus({
    componentWillAppear: () => void form.appear(needResetData),
    componentWillDisappear: () => form.disappear(),
  });
  const { refreshOrderSetTo } = useActions({ refreshOrderSetTo: refreshOrderSetAction });
  useLoad(() => refreshOrderSetTo({ userId: stationId }));
  // An order that is loaded brings its own address, so the phone is located just for a form
  // without an orderId. The locator goes in as a function, and the form puts the street in place.
  useLoad(async () => orderId || form.prefillAddress(() => findOwnAddress(() => setShowAlertStatus(true))));
  useDeviceEvent('location', ({ detailAdress }) => {
    const entered = findTopmost('CreateOrderPage', store.getState().routes.routes);
    if (entered?.key === route?.key) form.takeLocation(detailAdress); // another order's form may lie beneath
  });

  const scroller = useRef<ComponentRef<typeof KeyboardAwareScroll>>(null);
  const [receiverTop, setReceiverTop] = useState(0);
  const [scrolled, setScrolled] = useState(0);
  const showReceiver = () => setTimeout(() => scroller.current?.scrollTo({ y: receiverTop }), 300);
  const showRealName = () => setTimeout(() => scroller.current?.scrollToEnd(), 300);
  // The lower edge of the row with phone and name, as seen on the screen: title row and name row
  // are one cell each. With cells of 50, a block at 10 and a scroll of 30 this gives 10 + 100 - 30
  // = 80; a row scrolled out at the top gives 0.
  const belowNameRow = (top: number) => Math.max(0, top + 2 * cellHeight - scrolled);

  const submit = useGate(
    useSubmit(async (prints: boolean) => {
      // Undefined means that the form has refused. The keyboard is dismissed after this step, so a
      // refused entry can be corrected at once.
      const request = await form.finalRequest(showRealName);
      if (!request) return;
      Keyboard.dismiss();
      const id = await form.save(request);
      if (id === undefined) return;
      const isEdit = originFrom === 'otherModify';
      // Asked after the save, because the user may have left in the meantime. A new order then
      // ends with the toast and moves no page; an edit goes on, since its caller must still hear
      // of it.
      if (!isEdit && !isOpen()) return Toast.showShortCenter('订单已提交，请及时打印');
      const page = 'SendExpressOrderListPage';
      if (isEdit) callback?.(request);
      const isAcceptDuplicate = true; // else a quick press would seem to have sent nothing
      // Printing goes first, so an edit that is printed opens the preview instead of closing. A
      // page opened with an origin returns to a list already in the stack; without an origin a
      // list is pushed even if one lies beneath.
      if (prints) await pushTo({ page: 'OrderPrintPreviewPage', params: { id }, isAcceptDuplicate });
      else if (isEdit) setTimeout(closePage, 200);
      else if (originFrom && findTopmost(page, store.getState().routes.routes)) returnTo(page);
      else await pushTo({ page, isAcceptDuplicate });
    }),
    3000,
  );

  // The contact list stands beside the scroller and does not move with it, hence tops that take
  // the scroll into account. The receiver's block is measured because the sender's above it
  // changes height with its mode of entry.
  return (
    <Page title={type === 'create' || originFrom === 'otherCreate' ? '寄件下单' : '修改订单'}>
      <View style={look.fill}>
        <KeyboardAwareScroll
          ref={scroller}
          keyboardShouldPersistTaps="handled"
          bottomOffset={30}
          scrollEventThrottle={50}
          onScroll={({ nativeEvent }) => setScrolled(nativeEvent.contentOffset.y)}
        >
          <CreateOrderPersonView party="sender" person={state.senderData} filled={state.filled.sender} form={form} />
          <CreateOrderPersonView
            party="receiver"
            person={state.receiverData}
            filled={state.filled.receiver}
            form={form}
            onFocus={showReceiver}
            onLayout={({ nativeEvent }) => setReceiverTop(nativeEvent.layout.y)}
          />
          <CreateExpressInfoView form={form} expressInfo={state.expressInfo} drafts={state.drafts} />
          <CourierRows form={form} state={state} />
        </KeyboardAwareScroll>
        <CommonContactListView
          form={form}
          tops={{ sender: belowNameRow(firstBlockTop), receiver: belowNameRow(receiverTop) }}
        />
        <ClipboardParseCard onApply={(party, person) => form.setOrderInfo(party, person)} />
      </View>
      <ButtonBar>
        <ActionButton title="提交" kind="tinted" onPress={() => submit(false)} />
        <ActionButton title="提交并打印" kind="filled" onPress={() => submit(true)} />
      </ButtonBar>
      <AlertDialog
        visible={showAlertStatus}
        title="温馨提示"
        content="定位服务未开启，请前往开启"
        onCancel={() => setShowAlertStatus(false)}
        button={[{ text: '知道了' }]}
      />
    </Page>
  );
}
