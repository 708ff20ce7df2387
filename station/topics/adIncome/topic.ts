/*
 * Registers ad income as a topic, with its table, operations, seeds and a console form. The form
 * books a settlement through earn directly, so the daily limit on views doesn't apply to it.
 */
import { chosenStation, stationField } from '@/station/plumbing/console/parts';
import type { Topic } from '@/station/plumbing/topic';
import { adApi } from './adApi';
import { earn, tables } from './income';
import { addAdIncome } from './seeds';

/** What stations earn by watching ads. */
export const adIncome: Topic = {
  tables,
  operations: [adApi],
  seeds: { station: addAdIncome },
  console: {
    title: '广告收益',
    actions: {
      // Both amounts are booked as entered; nothing ties them to 5 fen per SMS. The `what` differs
      // from `watched`, which keeps settlements out of the count of views.
      adIncome: request =>
        earn(request.platform, chosenStation(request), {
          sms: request.number('sms'),
          fen: request.number('fen'),
          what: '广告平台结算',
        }),
    },
    cards: [
      {
        title: '广告收益',
        forms: [
          {
            action: 'adIncome',
            button: '入账',
            fields: [
              stationField,
              { name: 'sms', label: '免费短信（条）', value: 200 },
              { name: 'fen', label: '金额（分）', value: 1000 },
            ],
          },
        ],
      },
    ],
  },
};
