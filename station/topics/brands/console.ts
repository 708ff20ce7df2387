/*
 * Gives the console a card that lists the docking state of the stations' brands and a form that
 * sets it. The form updates the brand row without checkDocking, so it can set states that a
 * station can't, such as 3, and lift them again.
 */
import {
  choiceField,
  chosenStation,
  stationField,
  type ConsolePart,
  type Field,
} from '@/station/plumbing/console/parts';
import { Refusal } from '@/station/plumbing/refusal';
import { companies, companyName } from './catalogue';

/**
 * The keys are the values of dockingState. They are also the choices that the form accepts, so a
 * state missing here couldn't be set and would be listed without a title.
 */
const stateTitles: Record<string, string> = {
  0: '未对接',
  1: '已对接',
  2: '未通过',
  3: '总后台关闭',
  4: '站点关闭',
  99: '暂无对接',
};

export const companyField: Field = {
  name: 'companyId',
  label: '快递公司',
  options: () =>
    companies.map(({ companyId, companyName: name }) => ({ value: companyId, title: `${name}（${companyId}）` })),
};

export const consolePart: ConsolePart = {
  title: '快递品牌',
  actions: {
    brandState(request) {
      const { changes } = request.db.run(
        'UPDATE brand SET status = ? WHERE stationId = ? AND companyId = ?',
        request.choice('status', ...Object.keys(stateTitles)),
        chosenStation(request),
        request.number('companyId'),
      );
      // An update adds no row, so zero changes mean that the station doesn't have this brand.
      if (!changes) throw new Refusal('此驿站没有添加该快递品牌');
    },
  },
  cards: [
    {
      title: '对接状态',
      forms: [
        {
          action: 'brandState',
          button: '设定',
          fields: [stationField, companyField, choiceField('status', '状态', stateTitles)],
        },
      ],
      rows: ({ db }) =>
        db
          .all<{ stationName: string; companyId: number; status: string }>(
            'SELECT stationName, companyId, status FROM brand JOIN station ON station.id = stationId ORDER BY stationId, companyId',
          )
          .map(({ stationName, companyId, status }) => ({
            left: stationName,
            right: stateTitles[status],
            text: `${companyName(companyId)}（${companyId}）`,
          })),
    },
  ],
};
