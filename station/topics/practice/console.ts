/*
 * Describes the console's part for starting over with a chosen data set and for planning faults on
 * an operation. A form names its action by key, and the names of its fields are those that the
 * action reads from the request, so the two must be renamed together.
 */
import { resolve } from 'node:path';
import { choiceField, type ConsolePart } from '@/station/plumbing/console/parts';
import { faultKinds, type FaultKind } from '@/station/plumbing/faults';
import { Refusal } from '@/station/plumbing/refusal';
import { resetData } from '@/station/plumbing/scenarios';

/**
 * The Record type demands a name for each kind, so a new kind doesn't compile until it has one
 * here.
 */
const faultNames: Record<FaultKind, string> = { refuse: '拒绝', 'drop-reply': '完成后丢失回复', delay: '延迟回复' };

export const consolePart: ConsolePart = {
  title: '数据和故障',
  lists: { folder: ({ folder }) => resolve(folder) },
  actions: {
    reset: request => resetData(request.platform, request.text('scenario')),
    fault(request) {
      // Looks at the raw body, so that a missing path is refused before a fault is planned.
      if (typeof request.body.path !== 'string') throw new Refusal('操作路径不能为空');
      request.platform.faults.plan({
        path: request.text('path'),
        kind: request.choice('kind', ...faultKinds),
        times: request.number('times', 1),
        milliseconds: request.number('milliseconds', 3000),
      });
    },
  },
  cards: [
    {
      title: '数据',
      forms: [
        {
          action: 'reset',
          button: '重新开始',
          fields: [
            {
              name: 'scenario',
              label: '数据集',
              // The key of a data set is the value that the reset action gets as scenario.
              options: ({ registry }) => [...registry.dataSets].map(([value, { title }]) => ({ value, title })),
            },
          ],
        },
      ],
    },
    {
      title: '故障练习',
      forms: [
        {
          action: 'fault',
          button: '安排',
          fields: [
            { name: 'path', label: '操作路径', value: 'parcelApi/savePacket.do' },
            choiceField('kind', '故障', faultNames),
            { name: 'times', label: '次数', value: 1 },
          ],
        },
      ],
    },
  ],
};
