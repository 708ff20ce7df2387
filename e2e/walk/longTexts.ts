import type { Database } from '@/station/plumbing/database';

/** What is added to the texts of the columns with such names. */
const additions: [columns: RegExp, text: string][] = [
  [/^(recipient|send|receive|exp|real|userReal|subReal)Name$/, '·阿卜杜热合曼·买买提'],
  [/^(station|site|proxy|device)Name$/, '国际商务中心东区二期北门分店'],
  [
    /^(address|sendAddress|receiveDetailPlace)$/,
    '（高新技术产业开发区国际商务中心东区二期北门对面，菜市场旁边的小巷走到底）',
  ],
  [
    /^(note|comment|remarks|tagDesc|content|title|\w*[eE]rrorMsg)$/,
    '，客户说周末才回来，请先放在里面的货架上，不要压，取件前务必电话联系本人',
  ],
];

/** Makes every name, address and remark that the station holds long. */
export function lengthenTexts(db: Database) {
  const columns = db.all<{ tableName: string; column: string }>(
    `SELECT t.name AS tableName, c.name AS column FROM sqlite_schema t, pragma_table_info(t.name) c
     WHERE t.type = 'table' AND c.type = 'TEXT'`,
  );
  for (const { tableName, column } of columns) {
    const [, text] = additions.find(([names]) => names.test(column)) ?? [];
    if (text) db.run(`UPDATE "${tableName}" SET "${column}" = "${column}" || ? WHERE "${column}" <> ''`, text);
  }
}
