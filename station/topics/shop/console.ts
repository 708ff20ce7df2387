/*
 * Lets the console play the two parties outside the station app: the platform, which judges
 * pending texts and shop profiles, and a customer, who follows a shop. The cards' buttons and
 * forms name an action, and the fields they send are what that action reads from the request.
 */
import { chosenStation, stationField, type ConsolePart } from '@/station/plumbing/console/parts';
import { Refusal } from '@/station/plumbing/refusal';
import { follow } from './followers';
import { decideReview, listReviews } from './reviews';

export const consolePart: ConsolePart = {
  title: '店铺',
  lists: { reviews: ({ db }) => listReviews(db) },
  actions: {
    // The names of the gifts that follow returns are dropped here.
    follow: request => void follow(request.platform, chosenStation(request), request.text('mobile').trim()),
    /** The platform judges a text or a shop's new address. */
    review(request) {
      // Kind and id are needed together, as shops and templates are numbered in different tables.
      // Searching the pending list also refuses an entry that has been judged already.
      const review = listReviews(request.db).find(
        ({ kind, id }) => kind === request.text('kind') && id === request.number('id'),
      );
      if (!review) throw new Refusal('没有这项待审核的内容');
      // An empty objection approves, which is why the button 通过 sends none.
      decideReview(request.db, review, request.text('objection').trim());
    },
  },
  cards: [
    {
      title: '平台审核',
      rows: ({ db }) =>
        listReviews(db).map(({ kind, id, stationName, text }) => ({
          left: stationName,
          right: kind === 'shop' ? '店铺信息' : '通知模板',
          text,
          buttons: [
            { title: '驳回', action: 'review', fields: { kind, id, objection: '内容不符合平台规范' } },
            { title: '通过', action: 'review', fields: { kind, id } },
          ],
        })),
    },
    {
      title: '客户关注',
      forms: [{ action: 'follow', button: '关注', fields: [stationField, { name: 'mobile', label: '手机号' }] }],
      rows: ({ db }) =>
        db.all(
          "SELECT stationName AS text, '/follow?id=' || id AS link, '店铺码' AS \"left\" FROM station ORDER BY id",
        ),
    },
  ],
};
