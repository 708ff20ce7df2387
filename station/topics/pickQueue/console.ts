import type { ConsolePart } from '@/station/plumbing/console/parts';

export const consolePart: ConsolePart = {
  title: '排队取件',
  cards: [
    {
      title: '客户排队取件',
      note: '客户扫驿站的取件码后看到的页面。驿站开工后才能排队。',
      rows: ({ db }) =>
        db.all("SELECT stationName AS text, '/share/mypackage?id=' || id AS link FROM station ORDER BY id"),
    },
  ],
};
