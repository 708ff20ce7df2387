import { escapeRegExp } from 'es-toolkit/string';

/** A test of a field's text: what it ends with, a pattern, or both. */
export interface TextTest {
  $tail?: string;
  $regex?: RegExp;
}

/** Every field must fit; numbers and their texts are equal. */
export type FieldQuery<Document> = { [Field in keyof Document]?: Document[Field] | TextTest } & {
  /** And one of these. */
  $or?: FieldQuery<Document>[];
};

export type Query<Document> = FieldQuery<Document> & {
  /** Typed text that one of the searched fields contains, taken literally and in either letter case. */
  $text?: string;
};

/** Finds typed text anywhere in a field, taken literally. */
export const containing = (typed: string): TextTest => ({ $regex: new RegExp(escapeRegExp(typed)) });

export const otherThan = (text: string): TextTest => ({ $regex: new RegExp(`^(?!${escapeRegExp(text)}$)`) });

/** The same at the field's start. */
export const beginningWith = (typed: string): TextTest => ({ $regex: new RegExp(`^${escapeRegExp(typed)}`) });

/** Finds a phone by what a label shows of it: "138****1234", "*******1234", or the last four digits alone. */
export function fittingPhone(masked: string): TextTest {
  const head = /^\d*(?=\*)/.exec(masked)?.[0] ?? '';
  return {
    $tail: /\d*$/.exec(masked)?.[0] ?? '',
    $regex: new RegExp(`^${head}\\d{${Math.max(0, 11 - head.length)}}$`),
  };
}

const isTextTest = (wanted: unknown): wanted is TextTest =>
  typeof wanted === 'object' && wanted !== null && ('$regex' in wanted || '$tail' in wanted);

function compileField(wanted: unknown): (value: unknown) => boolean {
  if (isTextTest(wanted)) {
    const { $tail = '', $regex } = wanted;
    return value => typeof value === 'string' && value.endsWith($tail) && (!$regex || $regex.test(value));
  }
  const type = typeof wanted;
  const text = String(wanted);
  return value =>
    value === wanted || (typeof value !== type && value != null && wanted != null && String(value) === text);
}

/** Turns a query into one test, to be run on many documents. */
export function compile<Document extends object>(query: FieldQuery<Document>): (document: Document) => boolean {
  const fields = Object.keys(query).filter(field => field !== '$or') as (keyof Document)[];
  const tests = fields.map(field => compileField(query[field]));
  const choices = query.$or?.map(compile);
  return document =>
    tests.every((test, index) => test(document[fields[index]!])) && (!choices || choices.some(test => test(document)));
}

export const tailLength = 4;

/** The last characters that the field must have, where the query tells them. */
export function tailOf(wanted: unknown) {
  const text = isTextTest(wanted) ? wanted.$tail : typeof wanted === 'string' ? wanted : undefined;
  return text && text.length >= tailLength ? text.slice(-tailLength) : undefined;
}
