import { mapValues } from 'es-toolkit/object';
import { decryptByDES, encryptByDES } from '@/app/request/cipher';
import type { Answer } from './sweep';

type Change = (value: unknown, name: string, row: number) => unknown;

const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null;

/** Changes the fields at every depth. `row` is the place in the nearest list. */
function eachField(change: Change) {
  const visit = (value: unknown, row = 0): unknown => {
    if (Array.isArray(value)) return value.map(visit);
    return isRecord(value) ? mapValues(value, (field, name) => change(visit(field, row), name, row)) : value;
  };
  return (payload: unknown) => visit(payload);
}

/** Splits the fields in two, and each row of a list in another way, so that what a field switches on meets gaps too. */
function halfOf(name: string, row: number) {
  const hash = [...name].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) % 65521, 7);
  return (hash >> (row % 12)) & 1;
}

const asNumber = (value: unknown) =>
  typeof value === 'string' && /^-?\d{1,15}(\.\d+)?$/.test(value) ? Number(value) : value;

/** What a user can type may be all digits. */
const typedField = /(name|note|remark|content|title|address)$/i;

const withPayload =
  (change: (payload: unknown) => unknown): Answer =>
  ({ d, ...envelope }) => {
    if (typeof d !== 'string') return { ...envelope, d: d && change(d) };
    const payload = change(JSON.parse(decryptByDES(d)));
    return { ...envelope, d: payload === undefined ? undefined : encryptByDES(JSON.stringify(payload)) };
  };

const withFields = (change: Change) => withPayload(eachField(change));

/** What may plausibly come in place of the station's reply. */
export const oddAnswers: Record<string, Answer> = {
  'a refusal': () => ({ e: '500' }),
  'a lost reply'() {
    throw new Error('lost');
  },
  'no payload': withPayload(() => undefined),
  'an empty payload': withPayload(payload => (Array.isArray(payload) ? [] : {})),
  'nothing but nulls': withFields(value => (isRecord(value) ? value : null)),
  'half of the fields null': withFields((value, name, row) => (halfOf(name, row) ? null : value)),
  'the other half missing': withFields((value, name, row) => (halfOf(name, row) ? value : undefined)),
  'numbers for texts': withFields((value, name) =>
    typeof value === 'string' && typedField.test(name) ? 101 : asNumber(value),
  ),
};
