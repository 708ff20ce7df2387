/*
 * Shows one cooperation and lets the station change its prices, the right to put parcels in and
 * the billing period, accept an application or end the cooperation. `applyInfo` stays as it was
 * handed over and decides the state, and with it which controls appear. `cooperation` is a copy
 * that takes up the prices edited during this visit. For an application, edited prices are kept
 * here until `accept` sends them together; for a running cooperation the price page has saved them
 * already.
 */
import { useState } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { callPhone } from '@/app/device/callPhone';
import { dateFormatFunc } from '@/app/format/dates';
import { fenOf } from '@/app/format/money';
import { useAsk } from '@/app/hooks/useAsk';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useNavigation } from '@/app/navigation/hooks';
import { useClosePage } from '@/app/navigation/useClosePage';
import { useDeviceEvent } from '@/app/navigation/usePageEvent';
import { useAppSelector } from '@/app/store/hooks';
import { changeExpBranStateAction, updateExpressBranchComDzAction } from '@/business/domain/company/cooperationApi';
import { ThemeColors } from '@/common/base/theme';
import { Toast } from '@/common/base/toast';
import { Icon } from '@/common/components/media/Icon';
import { FooterButton } from '@/common/components/page/FooterButton';
import { ScrollPage } from '@/common/components/page/Page';
import { Spacer } from '@/common/components/rows/lines';
import { SettingGroup } from '@/common/components/rows/SettingGroup';
import { factRow, SettingRow } from '@/common/components/rows/SettingRow';
import { SwitchRow } from '@/common/components/rows/SwitchRow';
import { look } from '../look';
import { BillPeriodRow } from './BillPeriodRow';
import { CancelMenu } from './CancelMenu';
import { CooperationBadge } from './CooperationRow';
import { ExpressTypes } from './ExpressTypes';
import * as terms from './terms';

/**
 * Turns the switch into the code that the server knows.
 */
const permissionOf = (isOn: boolean) => (isOn ? terms.continualUse.open : terms.continualUse.disOpen);

/** One cooperation as the list held it, and the station's decisions about it. */
export default function ExpressCooperationInfoPage({ applyInfo = {} }: { applyInfo?: terms.Cooperation }) {
  const { id = '', accountCycle } = applyInfo;
  // Taken from `applyInfo`, so it doesn't change while the page is open; a new state shows once
  // the list has been read again.
  const state = terms.stateOf(applyInfo);
  const isApplication = terms.isApplication(applyInfo);
  // Without this the price rows get no `onPress` and can just be read. That is so when the station
  // doesn't set the prices or the cooperation has ended.
  const isOpenForPricing = terms.setsPrices(applyInfo) && state !== 'disCooperated';
  const ask = useAsk();
  const close = useClosePage();
  const { pushTo } = useNavigation();
  const isUnderAgreement = useAppSelector(({ user }) => Number(user.userInfo.agreementProtocol) === 1);
  /** With the prices of this visit. */
  const [cooperation, setCooperation] = useState(applyInfo);
  // Compared as text, so a code that arrives as a number matches too.
  const [mayPutIn, setMayPutIn] = useState(String(applyInfo.continualUse) === terms.continualUse.open);
  // Receives the price page's result. The text in yuan becomes fen, and one that gives no number
  // counts as 0. The update builds on the last state, so editing the large price and then the
  // small one keeps both.
  useDeviceEvent('editPrice', ({ type, price }) =>
    setCooperation(last => terms.withPrice(last, type, fenOf(price) ?? 0, isUnderAgreement)),
  );

  // The price comes from `cooperation`, so a second edit starts from the first one's result. Both
  // amounts are kept in fen and passed in yuan: 150 opens as 1.5. A missing subsidy counts as 0.
  const edit = (size: terms.Size) =>
    void pushTo({
      page: 'ExpressCooperationEditPricePage',
      params: {
        id,
        type: size.type,
        price: terms.latestPrice(cooperation, size) / 100,
        subsidySinglePrice: (applyInfo.subsidySinglePrice ?? 0) / 100,
        isChangeCheckPending: isApplication,
      },
    });
  // While the application waits for the station's check nothing is sent; the switch keeps the
  // choice and `accept` sends it along. In other states the switch moves after the request has
  // succeeded, so a failure leaves it where it was.
  const permit = useSubmit(async (isOn: boolean) => {
    if (state !== 'checkPending') {
      await ask(updateExpressBranchComDzAction, { id, continualUse: permissionOf(isOn) });
      Toast.show('设置成功~');
    }
    setMayPutIn(isOn);
  });
  // Accepts an application with all its terms in one request. The page closes afterwards, and not
  // if the request throws.
  const accept = useSubmit(async () => {
    // Depends on `terms.sizes` having the large size first, as the names are given by position. A
    // missing price goes out as 0.
    const [largeModifiedPrice, modifiedPrice] = terms.sizes.map(({ price }) => cooperation[price] ?? 0);
    const agreed = { largeModifiedPrice, modifiedPrice, accountCycle, continualUse: permissionOf(mayPutIn) };
    // The same state is sent whether the button reads as agreeing or as handing in for approval.
    await ask(changeExpBranStateAction, { id, branchState: terms.branchState.cooperated, ...agreed });
    close();
    return 'done';
  });

  // The menu that ends the cooperation appears for a running one whose prices the station sets.
  // The footer button is there for applications. Price rows read from `cooperation`, while the
  // head, the brands and the billing period use the data as handed over.
  return (
    <ScrollPage
      title="快递合作"
      right={terms.setsPrices(applyInfo) && state === 'cooperated' && <CancelMenu cooperation={applyInfo} />}
      footer={
        isApplication && <FooterButton title={state === 'withAgent' ? '提交审核' : '同意合作'} onPress={accept} />
      }
    >
      <Head cooperation={applyInfo} />
      <ExpressTypes cooperation={applyInfo} />
      <Text style={[look.note, look.caption]}>定价</Text>
      {terms.sizes.map((size, index) => (
        <SettingRow
          key={size.type}
          title={size.title}
          isLast={index > 0}
          contentEl={
            <Price
              price={terms.perParcel(cooperation[size.price])}
              waiting={terms.waitingPriceText(cooperation, size)}
            />
          }
          {...(isOpenForPricing ? { onPress: () => edit(size) } : { right: null })}
        />
      ))}
      {state !== 'disCooperated' && <Subsidy cooperation={cooperation} />}
      <Spacer />
      <SettingRow {...factRow('结算周期', '每天')} />
      <SwitchRow title="入库权限" isOn={mayPutIn} onChange={permit} />
      <BillPeriodRow cooperation={applyInfo} />
    </ScrollPage>
  );
}

/**
 * The facts about the courier. A pending application shows the time it was made, and other states
 * the day the cooperation began. A tap on the phone number calls it.
 */
function Head({ cooperation }: { cooperation: terms.Cooperation }) {
  const { expName, expType, userMobile = '', createTime, cooperationTime } = cooperation;
  return (
    <View style={[look.card, look.padded]}>
      <View style={look.spread}>
        <View style={[look.line, look.fill]}>
          <Text style={look.name}>快递员：{expName}</Text>
          {Number(expType) === 2 && <CooperationBadge />}
        </View>
        <Text style={[look.value, look.accent]}>{terms.stateLabel(cooperation)}</Text>
      </View>
      <TouchableOpacity style={look.line} hitSlop={12} onPress={() => void callPhone({ num: userMobile })}>
        <Text style={look.value}>联系电话：{userMobile}</Text>
        <Icon name="call" size={18} color={ThemeColors.getThemeColor()} />
      </TouchableOpacity>
      <Text style={look.value}>
        {terms.stateOf(cooperation) === 'checkPending'
          ? `申请时间：${dateFormatFunc(createTime, 'YYYY-MM-DD HH:mm')}`
          : `合作时间：${dateFormatFunc(cooperationTime, 'YYYY-MM-DD')}`}
      </Text>
    </View>
  );
}

/**
 * The price in force, with the waiting one below it; an empty text for the latter leaves its line
 * out.
 */
const Price = ({ price, waiting }: { price: string; waiting: string }) => (
  <View style={styles.price}>
    <Text style={look.value}>{price}</Text>
    {waiting !== '' && <Text style={[look.note, look.waiting]}>{waiting}</Text>}
  </View>
);

/**
 * What the courier pays after the subsidy. It gets the copy with this visit's prices, so the net
 * prices follow an edit at once. Without a subsidy for this user the whole block is absent.
 */
function Subsidy({ cooperation }: { cooperation: terms.Cooperation }) {
  const userInfo = useAppSelector(({ user }) => user.userInfo);
  if (!terms.hasSubsidy(cooperation, userInfo)) return null;
  return (
    <>
      <Text style={[look.note, look.caption]}>快递员实付</Text>
      <SettingGroup
        hasGap={false}
        rows={terms.sizes.map(size => factRow(size.title, terms.netPrice(cooperation, size)))}
      />
      <SettingGroup
        rows={[
          factRow('包裹补贴', terms.perParcel(cooperation.subsidySinglePrice)),
          factRow('补贴结束时间', '以代理实际补贴为准'),
        ]}
      />
    </>
  );
}

const styles = StyleSheet.create({ price: { alignItems: 'flex-end', paddingRight: 5 } });
