/*
 * Turns text into URL-safe Base64 and makes random strings.
 */
import { toBase64, toUtf8 } from './bytes';

/** For texts inside picture addresses. */
export const urlsafeB64decode = (text = '') => toBase64(toUtf8(text)).replaceAll('+', '-').replaceAll('/', '_');

/**
 * The kind is drawn first, so each digit has a chance of 1/30 and each letter 1/78.
 */
const characterKinds = ['0123456789', 'ABCDEFGHIJKLMNOPQRSTUVWXYZ', 'abcdefghijklmnopqrstuvwxyz'];
const pick = <Item>(from: ArrayLike<Item>) => from[Math.floor(Math.random() * from.length)]!;

/** Sixteen digits and letters. */
export const getRandomStr = () => Array.from({ length: 16 }, () => pick(pick(characterKinds))).join('');
