/*
 * Sends loosely typed payloads through the real request path, with only `fetch` replaced, and
 * checks what callers receive.
 */
import { createApi, createListApi } from './createApi';

const answer = (d: unknown) =>
  jest.spyOn(globalThis, 'fetch').mockResolvedValue(new Response(JSON.stringify({ e: '200', d })));

test('nulls count as absent, texts are texts, and a record is no list', async () => {
  // `isMobile` ends like a text field, but its "is" prefix exempts it, so the number 1 stays.
  const row = {
    frameCode: null,
    num: '7',
    recName: 101,
    recipientMobile: 13800000001,
    expressTel: 95311,
    isMobile: 1,
    count: 0,
  };
  const fetch = answer({ resultList: [null, row], subList: {}, courier: { expId: null } });
  // The strict comparison also rejects keys that are present but undefined: a null field has to be
  // deleted.
  expect(await createApi('list.do')({ companyId: null })).toStrictEqual({
    resultList: [
      { num: '7', recName: '101', recipientMobile: '13800000001', expressTel: '95311', isMobile: 1, count: 0 },
    ],
    subList: [],
    courier: {},
  });
  // Only replies are tidied; a null in the request reaches the server.
  expect(JSON.parse(fetch.mock.lastCall?.[1]?.body as string)).toMatchObject({ companyId: null });
});

test.each([null, {}, { companyId: 1 }, 0])('%j in the place of a list is an empty list', async payload => {
  answer(payload);
  expect(await createListApi('brands.do')()).toEqual([]);
});
