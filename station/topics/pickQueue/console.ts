/*
 * Gives the console a view of the pick-up queue and a way to fill it. The queue action picks
 * customers whose parcels wait and sends each through askForParcels, as the customer page does, so
 * they get numbers and phones are told in the same way.
 */
import type { Request } from '@/station/plumbing/call';
import { chosenStation, shortTime, stationField, type ConsolePart } from '@/station/plumbing/console/parts';
import type { Platform } from '@/station/plumbing/platform';
import { Refusal } from '@/station/plumbing/refusal';
import { waitingSql } from '@/station/topics/parcels/parcels';
import { askForParcels, type PickTask } from './pickTasks';

/**
 * Finished tasks and those of earlier days are included. The default stationId 0 lets through the
 * tasks of all stations.
 */
const pickTasks = ({ db }: Platform, stationId = 0) =>
  db.all<PickTask & { stationName: string }>(
    `SELECT pickTask.*, stationName FROM pickTask JOIN station ON station.id = stationId
     WHERE ? IN (0, stationId) ORDER BY createTime DESC, pickTask.id DESC LIMIT 200`,
    stationId,
  );

/** Customers with most parcels come first. */
function queue(request: Request) {
  const stationId = chosenStation(request);
  const count = request.number('count', 1);
  if (!Number.isInteger(count) || count < 1 || count > 200) throw new Refusal('人数须在1到200之间');
  // Masked numbers such as 139****8888 are left out, and so is whoever has an unfinished task,
  // even an earlier day's. The number as second sort key makes the choice repeatable when parcel
  // counts are equal.
  const customers = request.db.all<{ recipientMobile: string }>(
    `SELECT recipientMobile FROM parcel WHERE stationId = ? AND ${waitingSql} AND recipientMobile GLOB '1*' AND recipientMobile NOT LIKE '%*%'
     AND recipientMobile NOT IN (SELECT customerMobile FROM pickTask WHERE stationId = parcel.stationId AND endTime IS NULL)
     GROUP BY recipientMobile ORDER BY count(*) DESC, recipientMobile LIMIT ?`,
    stationId,
    count,
  );
  if (!customers.length) throw new Refusal('没有还未排队的客户');
  // askForParcels throws when the station isn't at work, so the first customer already ends the
  // action then.
  for (const { recipientMobile } of customers) askForParcels(request.platform, stationId, recipientMobile);
}

/**
 * endTime is tested first, because a finished task has a startTime as well.
 */
const stateOf = ({ startTime, endTime }: PickTask) => (endTime ? '已完成' : startTime ? '处理中' : '待处理');

export const consolePart: ConsolePart = {
  title: '排队取件',
  lists: { pickTasks },
  actions: { queue },
  cards: [
    {
      title: '客户排队取件',
      note: '客户扫驿站的取件码后看到的页面。驿站开工后才能排队。',
      rows: ({ db }) =>
        db.all("SELECT stationName AS text, '/share/mypackage?id=' || id AS link FROM station ORDER BY id"),
    },
    {
      title: '取件任务',
      forms: [
        { action: 'queue', button: '客户来排队', fields: [stationField, { name: 'count', label: '人数', value: 3 }] },
      ],
      // The card shows the 20 newest of up to 200 tasks.
      rows: platform =>
        pickTasks(platform)
          .slice(0, 20)
          .map(task => ({
            left: task.stationName,
            right: shortTime(task.createTime),
            text: `${task.code}号 ${task.customerMobile} ${task.parcelIds.split(',').length}个包裹 ${stateOf(task)}`,
          })),
    },
  ],
};
