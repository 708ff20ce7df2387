/*
 * Describes the accounts part of the console: lists of data and cards of rows, both computed from
 * the platform when they are asked for. SMS codes come from the message table, captchas from
 * memory and practice accounts from the registry. The lists and the cards share the same sources,
 * so both show the same accounts and captchas.
 */
import { shortTime, type ConsolePart } from '@/station/plumbing/console/parts';
import type { Platform } from '@/station/plumbing/platform';
import type { Message } from '@/station/topics/notices/messages';
import { practicePassword } from './seeds';

/** Whom to sign in as, with the password that each data set begins with. */
const listAccounts = ({ registry }: Platform) =>
  registry.accounts.map(({ userName, what }) => ({ userName, what, password: practicePassword }));

/**
 * Messages without a code are left out, and the newest hundred come first.
 */
const listCodes = ({ db }: Platform) =>
  db.all<Required<Message>>("SELECT * FROM message WHERE code <> '' ORDER BY id DESC LIMIT 100");

export const consolePart: ConsolePart = {
  title: '账号',
  lists: { accounts: listAccounts, captchas: ({ captchas }) => captchas.list() },
  cards: [
    {
      title: '短信验证码',
      rows: platform =>
        listCodes(platform).map(sms => ({
          left: sms.mobile,
          right: shortTime(sms.sentAt),
          big: sms.code,
          text: sms.content,
        })),
    },
    {
      title: '图形验证码',
      rows: ({ captchas }) =>
        captchas
          .list()
          .map(({ mobile, createdAt, text }) => ({ left: mobile, right: shortTime(createdAt), big: text })),
    },
    {
      title: '练习账号',
      rows: platform =>
        listAccounts(platform).map(({ userName, what, password }) => ({
          left: what,
          right: `初始密码 ${password}`,
          big: userName,
        })),
    },
  ],
};
