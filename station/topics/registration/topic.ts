/*
 * Connects registration to the rest of the station: the app's register operation, the web pages,
 * the reaction to a paid fee and the console cards. An application moves on here when payOrderPaid
 * reports a fee or when reviewApplicant carries a decision, and both end in owe.
 */
import type { Request } from '@/station/plumbing/call';
import type { Row } from '@/station/plumbing/console/parts';
import type { Topic } from '@/station/plumbing/topic';
import { payOrderPaid } from '@/station/topics/payments/events';
import { cancelOrders } from '@/station/topics/payments/orders';
import { photoSlots } from './actions';
import { listApplicants, owe, register, review, reviews, type Applicant } from './applicants';
import { registrationPages } from './pages';

function applicantRows(applicant: Applicant): Row[] {
  const { id, userMobile, stationName, provinceName, cityName, areaName, address, url, toPage, toPageMessage } =
    applicant;
  // Also tells whether a review is due: steps without an entry in reviews, such as pay, get no
  // buttons.
  const objection = reviews[toPage]?.usualObjection;
  // Both buttons run the same action and differ only in the objection, whose presence makes review
  // reject.
  const buttons = [
    { title: '驳回', action: 'reviewApplicant', fields: { id, objection } },
    { title: '通过', action: 'reviewApplicant', fields: { id } },
  ];
  // Photos show only while they are under review. Their order is that of photoSlots, so the index
  // finds the title.
  const photos = toPage === 'endAudit' ? url.split(',') : [];
  return [
    {
      left: userMobile,
      right: toPageMessage,
      big: stationName,
      text: provinceName + cityName + areaName + address,
      buttons: objection ? buttons : [],
    },
    ...photos.map((link, index) => ({ text: photoSlots[index], link })),
  ];
}

const formPopup = { content: '再开一家驿站', link: 'rnpage:RegisterPage' };

/** How an applicant becomes a station. */
export const registration: Topic = {
  openOperations: [
    { 'userApi/register.do': (request: Request) => void register(request, request.needed('userPwd', '密码')) },
  ],
  routes: registrationPages,
  reactions: [
    payOrderPaid.on((platform, { kind, stationId }) => {
      // Only the fee belongs to registration; an order of another kind must not change the step.
      if (kind !== 'fee') return;
      cancelOrders(platform, stationId, 'fee'); // earlier attempts
      owe(platform, stationId, 'userBaseInfo');
    }),
  ],
  console: {
    title: '入驻',
    lists: { applicants: listApplicants },
    actions: {
      // An objection of spaces alone is trimmed to an empty text, which review takes as approval.
      reviewApplicant: request => review(request.platform, request.number('id'), request.text('objection').trim()),
    },
    cards: [
      { title: '入驻申请', rows: platform => listApplicants(platform).flatMap(applicantRows) },
      {
        title: '应用内的注册表单',
        note: '它从首页弹窗打开，弹窗在应用下次启动时出现。',
        rows: () => [
          { text: formPopup.content, buttons: [{ title: '发布注册弹窗', action: 'popup', fields: formPopup }] },
        ],
      },
    ],
  },
};
