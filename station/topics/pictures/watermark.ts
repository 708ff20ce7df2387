/*
 * Writes text over a picture without decoding it: the result is an SVG that embeds the picture as
 * it is and lays the lines on top. The size and type come from the picture's first bytes, the
 * lines from the search part of its address.
 */
import { escapeHtml } from '@/station/plumbing/layout';

const fromSafeBase64 = (text = '') => Buffer.from(text, 'base64url').toString('utf8');

interface Picture {
  type: string;
  width: number;
  height: number;
}

/** Reads the head of a picture. */
function describe(picture: Buffer): Picture | undefined {
  // Latin1 maps each byte to one character, so binary data can be tested too. Width must stand
  // directly before height, as drawParcelPhoto writes them.
  const [, svgWidth, svgHeight] =
    /^<svg [^>]*?width="(\d+)" height="(\d+)"/.exec(picture.toString('latin1', 0, 200)) ?? [];
  if (svgWidth) return { type: 'svg+xml', width: Number(svgWidth), height: Number(svgHeight) };
  // The PNG height ends at byte 23, so anything shorter can't be read below.
  if (picture.length < 24) return undefined;
  if (picture.readUInt32BE(0) === 0x89504e47)
    return { type: 'png', width: picture.readUInt32BE(16), height: picture.readUInt32BE(20) };
  // Walks from one JPEG segment to the next. The length counts its own two bytes but not the
  // marker's: a segment at 2 with length 16 is followed by one at 20.
  for (let at = 2; at + 9 < picture.length && picture[at] === 0xff; at += 2 + picture.readUInt16BE(at + 2)) {
    const marker = picture[at + 1]!;
    // These three markers lie within the frame range but don't describe a frame's size.
    const isFrame = marker >= 0xc0 && marker <= 0xcf && ![0xc4, 0xc8, 0xcc].includes(marker);
    if (isFrame) return { type: 'jpeg', width: picture.readUInt16BE(at + 7), height: picture.readUInt16BE(at + 5) };
  }
  return undefined;
}

export const wantsWatermark = (search: string) => search.startsWith('?watermark/3');

/**
 * Needs the g flag, without which matchAll throws. Blocks with another gravity are passed over.
 */
const block = /\/text\/([\w=-]+)\/fill\/([\w=-]+)\/gravity\/NorthWest\/dx\/(\d+)\/dy\/(\d+)\/fontsize\/(\d+)/g;
const twipsPerPoint = 20;

/** Writes the lines that the address asks for ("?watermark/3/text/…") onto a picture. Undefined for a damaged one. */
export function addWatermark(picture: Buffer, search: string) {
  const known = describe(picture);
  if (!known) return undefined;
  const lines = Array.from(search.matchAll(block), ([, text, fill, x, y, fontSize]) => {
    // Anything but # and six hex digits becomes red, so no other text gets into the attribute.
    const colour = /^#[\da-f]{6}$/i.exec(fromSafeBase64(fill))?.[0] ?? '#FF0000';
    const place = `x="${x}" y="${y}" font-size="${Number(fontSize) / twipsPerPoint}"`;
    return `<text ${place} fill="${colour}" dominant-baseline="hanging">${escapeHtml(fromSafeBase64(text))}</text>`;
  });
  const box = `width="${known.width}" height="${known.height}"`;
  return `<svg xmlns="http://www.w3.org/2000/svg" ${box} viewBox="0 0 ${known.width} ${known.height}" font-family="sans-serif"><image ${box} href="data:image/${known.type};base64,${picture.toString('base64')}"/>${lines.join('')}</svg>`;
}
