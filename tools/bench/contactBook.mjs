/*
 * Measures in Hermes how long a contact book of 50,000 takes to open and to search by the last
 * four digits, each beside a plain way of doing it. The script goes to runInHermes as text, and
 * the times that it hands to report come back as the result. The store is a Map in memory, so no
 * disk access is in the times.
 */
import { runInHermes } from '../hermes.mjs';

export default async function contactBook() {
  // A second Collection opens what the first one wrote, so its first find has to load the book;
  // nothing matches 'none', hence count must be 0. The 50 tails come from contacts 977 apart, the
  // last at 49 * 977 = 47,873. Both searches must find equally many, or the script throws.
  // Backslashes are doubled once more for the outer template. The failure is thrown from a timer,
  // outside the promise, so it ends as an uncaught error.
  const { load, lineByLine, find, plain } = await runInHermes(`
    import { Collection } from './business/domain/contactBook/collection';
    import { fittingPhone } from './business/domain/contactBook/query';

    const fields = { indexed: 'recipientMobile', searched: ['recipientName', 'recipientMobile'] };
    const texts = new Map();
    const store = {
      getAllKeys: async () => [...texts.keys()],
      getMany: async keys => Object.fromEntries(keys.map(key => [key, texts.get(key)])),
      setItem: async (key, text) => void texts.set(key, text),
      removeItem: async key => void texts.delete(key),
    };
    const contacts = Array.from({ length: 50000 }, (_, index) => ({
      id: index, userId: 1001, recipientName: '王小明' + index, recipientMobile: '1' + String(30000000000 + index * 171799).slice(1),
      recipientPhone: '', provinceName: '浙江省', cityName: '杭州市', areaName: '西湖区', address: '文三路 1 号', status: 0, sendType: '1',
      recipientLabel: '', isAgreementCustomer: 0, customerType: 1, authentication: 0, createTime: '2026-12-01 10:00:00',
    }));

    async function measure() {
      await new Collection('book', fields, store).insert(contacts);
      const opened = new Collection('book', fields, store);
      let start = Date.now();
      const count = (await opened.find({ userId: 1001, recipientMobile: 'none' })).length;
      const load = Date.now() - start;

      const lines = contacts.map(contact => JSON.stringify(contact)).join('\\n');
      start = Date.now();
      const read = lines.split('\\n').map(line => JSON.parse(line));
      const byPhone = new Map(read.map(contact => [contact.recipientMobile, contact]));
      const lineByLine = Date.now() - start;

      const rounds = 50;
      const tails = Array.from({ length: rounds }, (_, round) => contacts[round * 977].recipientMobile.slice(-4));
      let found = 0;
      start = Date.now();
      for (const tail of tails) found += (await opened.find({ userId: 1001, customerType: 1, recipientMobile: fittingPhone(tail) })).length;
      const find = (Date.now() - start) / rounds;

      let expected = 0;
      start = Date.now();
      for (const tail of tails) {
        const pattern = new RegExp('\\\\d{7}' + tail);
        expected += contacts.filter(contact => contact.userId === 1001 && contact.customerType === 1 && pattern.test(contact.recipientMobile)).length;
      }
      const plain = (Date.now() - start) / rounds;
      if (count || !found || found !== expected) throw new Error('Found ' + found + ' of ' + expected);
      report({ load, lineByLine, find, plain });
    }
    measure().catch(failure => setTimeout(() => { throw failure; }, 0));
  `);
  // load is a single run, find the mean of 50 searches. The goals judge ours alone; the other
  // times are for comparison.
  return [
    {
      figure: 'open the contact book with 50,000 contacts (Hermes)',
      ours: load,
      other: lineByLine,
      beside: 'a file read line by line',
      goal: 'under 500 ms',
      isGood: load < 500,
    },
    {
      figure: 'find contacts by their last digits (Hermes)',
      ours: find,
      other: plain,
      beside: 'search through a list',
      goal: 'under 15 ms',
      isGood: find < 15,
    },
  ];
}
