import { useRef, useState } from 'react';
import { notingNoReply, passOnFault } from '@/app/hooks/failures';
import { tellingIfLost } from '@/app/hooks/tellingIfLost';
import { useAsk } from '@/app/hooks/useAsk';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useAppSelector } from '@/app/store/hooks';
import {
  queryDefaultArrivalSmsTemplateAction,
  reSendNoticeLoAction,
  reSendRetentionNoticeAction,
} from '@/business/domain/parcel/dataApi';
import { countSms, previewSms } from '@/business/domain/template/smsPreview';
import { queryDefaultRetentionSmsTemplateAction } from '@/business/domain/template/templateApi';
import type { Id } from '@/business/domain/types/ids';
import { Toast } from '@/common/base/toast';

export const noticeKinds = ['到站通知', '催提通知'] as const;
const reminder = 1;

/** How an arrival notice goes out: the second tries WeChat first. */
export const arriveSendTypes = { 2: '短信', 1: '微信/短信', 5: '微信+短信' } as const;
export type ArriveSendType = 1 | 2 | 5;

interface ResendChoice {
  /** The kind of notice, by its place in `noticeKinds`. */
  topMenuFilterIndex: number;
  arriveSendType: ArriveSendType;
  /** The channels of a reminder. */
  smsSend: boolean;
  wechatSend: boolean;
  voiceSend: boolean;
}

const firstChoice: ResendChoice = {
  topMenuFilterIndex: 0,
  arriveSendType: 1,
  smsSend: true,
  wechatSend: true,
  voiceSend: false,
};

/** Messages that each parcel will take. A reminder by voice alone needs no SMS. */
export function smsCountEstimate(smsTemplate: string, { topMenuFilterIndex, smsSend, voiceSend }: ResendChoice) {
  const count = countSms(smsTemplate);
  if (topMenuFilterIndex !== reminder || !voiceSend) return count;
  return smsSend ? count + 1 : 1;
}

export interface AfterNotice {
  /** Shows anew what has become of the parcels. */
  reload?: () => void;
  /** In its place once the notices are known to be sent. */
  onSent?: () => void;
  /** Tells that the notices were sent. */
  toast?: string;
}

/** After a lost reply the operator must know: a notice that went out unseen would be paid again. */
export const tellingOfLostNotices = (sending: Promise<unknown>, reload = () => {}) =>
  notingNoReply(tellingIfLost(sending, '通知可能已发出'), reload);

export interface ResendNotice extends AfterNotice {
  /** Whose recipients are told. */
  parcelIds: readonly Id[];
  /** The sample in a reminder's preview. */
  retentionTime?: string;
  /** The dialog without reminders: it opens only with a text, and stays until the notices are sent. */
  isArrivalOnly?: boolean;
}

/** What `ResendNoticeDialog` shows and does. The choices last as long as the page. */
export function useResendNotice({
  parcelIds,
  retentionTime,
  isArrivalOnly = false,
  reload,
  onSent = reload,
  toast,
}: ResendNotice) {
  const userInfo = useAppSelector(({ user }) => user.userInfo);
  const ask = useAsk();
  const [choice, setChoice] = useState(firstChoice);
  const [smsTemplate, setSmsTemplate] = useState('');
  const [showNoticeModel, setShowNoticeModel] = useState(false);
  const asked = useRef(0);
  const { userId = '' } = userInfo;

  const close = () => setShowNoticeModel(false);
  const change = (part: Partial<ResendChoice>) => setChoice(current => ({ ...current, ...part }));

  /** Asks for the text of a kind; until it comes the last preview of that kind stays. */
  const getDefaultTemplate = async (kind = choice.topMenuFilterIndex) => {
    const question = ++asked.current;
    const request = { stationId: userId, parcelId: parcelIds.length === 1 ? parcelIds[0]! : '' };
    const template = await (kind === reminder
      ? ask(queryDefaultRetentionSmsTemplateAction, { userId, ...request })
      : ask(queryDefaultArrivalSmsTemplateAction, isArrivalOnly ? request : { userId, ...request }));
    if (question !== asked.current || !template?.templateContent) return;
    setSmsTemplate(previewSms(template.templateContent, userInfo, retentionTime));
    if (isArrivalOnly) setShowNoticeModel(true);
  };

  const send = useSubmit(async () => {
    const { topMenuFilterIndex, arriveSendType, smsSend, wechatSend, voiceSend } = choice;
    const request = { stationId: userId, parcelIds: parcelIds.join(',') };
    if (!isArrivalOnly) close();
    const sending =
      topMenuFilterIndex === reminder
        ? ask(reSendRetentionNoticeAction, {
            ...request,
            smsOpen: smsSend,
            wechatOpen: wechatSend,
            voiceOpen: voiceSend,
          })
        : ask(reSendNoticeLoAction, { ...request, reSendNoticeType: arriveSendType });
    await tellingOfLostNotices(sending, () => {
      close();
      reload?.();
    });
    if (toast) Toast.showShortBottom(toast);
    close();
    onSent?.();
  });

  return {
    getDefaultTemplate,
    /** Shows it with the text for the parcels that are chosen now. */
    open() {
      if (!isArrivalOnly) setShowNoticeModel(true);
      getDefaultTemplate().catch(passOnFault);
    },
    dialog: {
      ...choice,
      smsTemplate,
      visible: showNoticeModel,
      change,
      chooseKind(topMenuFilterIndex: number) {
        change({ topMenuFilterIndex });
        if (topMenuFilterIndex !== choice.topMenuFilterIndex) setSmsTemplate('');
        getDefaultTemplate(topMenuFilterIndex).catch(passOnFault);
      },
      onCancel: close,
      onConfirm: send,
    },
  };
}

export type ResendDialog = ReturnType<typeof useResendNotice>['dialog'];
