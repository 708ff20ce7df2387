import { escapeRegExp } from 'es-toolkit/string';

/** A test of a field's text: what it ends with (at least four characters), a pattern, or both. */
export interface TextTest {
  $tail?: string;
  $regex?: RegExp;
}

type Fields<Document> = { [Field in keyof Document]?: Document[Field] | TextTest };

/** Every field must fit, and one of the queries in `$or`. Numbers and their texts are equal. */
export type Query<Document> = Fields<Document> & { $or?: Fields<Document>[] };

/** Finds typed text anywhere in a field, taken literally and in either letter case. */
export const containing = (typed: string): TextTest => ({ $regex: new RegExp(escapeRegExp(typed), /[a-z]/i.test(typed) ? 'i' : '') });

/** Finds a phone by what a label shows of it: "138****1234", "*******1234", or the last four digits alone. */
export function fittingPhone(masked: string): TextTest {
  const head = /^\d*(?=\*)/.exec(masked)?.[0] ?? '';
  return { $tail: /\d*$/.exec(masked)?.[0] ?? '', $regex: new RegExp(`^${head}\\d{${Math.max(0, 11 - head.length)}}$`) };
}

export const tailLength = 4;

const isTextTest = (wanted: unknown): wanted is TextTest =>
  typeof wanted === 'object' && wanted !== null && ('$regex' in wanted || '$tail' in wanted);

function fits(value: unknown, wanted: unknown) {
  if (value === wanted) return true;
  if (isTextTest(wanted)) return typeof value === 'string' && value.endsWith(wanted.$tail ?? '') && (wanted.$regex?.test(value) ?? true);
  return typeof value !== typeof wanted && value != null && wanted != null && String(value) === String(wanted);
}

/** Turns a query into one test, to be run on many documents. */
export function compile<Document extends object>({ $or, ...wanted }: Query<Document>): (document: Document) => boolean {
  const fields = Object.keys(wanted) as (keyof typeof wanted & keyof Document)[];
  const others = $or?.map(compile<Document>);
  return document => fields.every(field => fits(document[field], wanted[field])) && (!others || others.some(test => test(document)));
}

/** The end of the text that the field must have, where the query tells it. */
export function tailOf(wanted: unknown) {
  const text = isTextTest(wanted) ? wanted.$tail : typeof wanted === 'string' ? wanted : undefined;
  return text && text.length >= tailLength ? text.slice(-tailLength) : undefined;
}
