/*
 * Draws an SVG in place of a parcel's photo, from the parcel's row and one of three scenes. The
 * address carries the parcel's id and the scene, and drawParcelPhoto takes both out of the name
 * again, so the address and the pattern there must change together. A picture exists only while
 * the parcel's row mentions its address.
 */
import { companyName } from '@/station/topics/brands/catalogue';
import type { Parcel } from '@/station/topics/parcels/parcels';
import type { Platform } from '@/station/plumbing/platform';
import { escapeHtml } from '@/station/plumbing/layout';

/** What is photographed: the label at inbound, the hand-out, or what is wrong with the parcel. */
const scenes = {
  label: { turn: -4, ground: '#716d68', extra: '' },
  handout: {
    turn: 7,
    ground: '#8a7f70',
    extra:
      '<path d="M330 1340c60-200 130-250 210-250s150 50 210 250z" fill="#3c5a78"/><circle cx="540" cy="1010" r="95" fill="#e0b48c"/>',
  },
  problem: {
    turn: 3,
    ground: '#5f6468',
    extra: '<path d="M850 330l-90 70 40 60-110 60 30 90-80 60" fill="none" stroke="#5b4126" stroke-width="14"/>',
  },
};

export type Scene = keyof typeof scenes;

export const parcelPhotoAddress = (parcelId: number, scene: Scene) => `/pictures/parcel-${parcelId}-${scene}.svg`;

/** Lines of the look of a barcode; nobody scans a photo. */
function bars(code: string, width: number) {
  // Each character gets four strokes: 13 characters over a width of 548 make 52 steps of about
  // 10.5.
  const step = width / (code.length * 4);
  // One of the letter's four lowest bits makes the stroke 0.25 or 0.65 of a step wide, so
  // neighbours never touch. The text leaves the stroke-width attribute open; the path below adds
  // the closing quote.
  const bar = (letter: string, place: number) =>
    `M${((place + 0.5) * step).toFixed(1)} 0v130" stroke-width="${(step * (0.25 + ((letter.charCodeAt(0) >> (place % 4)) % 2) * 0.4)).toFixed(1)}`;
  return Array.from(
    { length: code.length * 4 },
    (_, place) => `<path stroke="#2f2f33" d="${bar(code.charAt(place >> 2), place)}"/>`,
  ).join('');
}

/** Draws the photo of a parcel that came before this station's phones took any. Undefined for other pictures. */
export function drawParcelPhoto({ db }: Platform, name: string) {
  // A name that doesn't match leaves id undefined, which skips the query. A new scene has to be
  // added to this pattern too.
  const [, id, scene] = /^parcel-(\d+)-(label|handout|problem)\.svg$/.exec(name) ?? [];
  const parcel =
    id &&
    db.get<Parcel>(
      'SELECT * FROM parcel WHERE id = ? AND instr(putPicUrl || picUrlAll || errorPicUrl, ?)',
      Number(id),
      `/pictures/${name}`,
    );
  if (!parcel) return undefined;
  // The pattern admits just the three keys of scenes, which is what the cast relies on.
  const { turn, ground, extra } = scenes[scene as Scene];
  // Hides the middle of the number: 13800001234 becomes 138****1234.
  const recipient = `收 ${parcel.recipientName} ${parcel.recipientMobile.replace(/^(\d{3})\d{4}/, '$1****')}`;
  return `<svg xmlns="http://www.w3.org/2000/svg" width="1080" height="1440" viewBox="0 0 1080 1440" font-family="sans-serif" fill="#2f2f33">
<rect width="1080" height="1440" fill="${ground}"/><g transform="rotate(${turn} 540 640)">
<rect x="130" y="240" width="820" height="800" rx="12" fill="#c1935f"/><rect x="470" y="240" width="140" height="800" fill="#cfa673"/>
<g transform="translate(230 350)"><rect width="620" height="560" rx="6" fill="#f6f5f1"/>
<text x="36" y="78" font-size="52" font-weight="700">${companyName(parcel.companyId)}</text>
<g transform="translate(36 120)">${bars(parcel.mailNo, 548)}</g>
<text x="310" y="292" font-size="34" text-anchor="middle">${escapeHtml(parcel.mailNo)}</text>
<text x="36" y="370" font-size="34" font-weight="700">${escapeHtml(recipient)}</text>
<path d="M36 410h380M36 450h300M36 490h420" stroke="#c9c6be" stroke-width="12"/></g></g>${extra}</svg>`;
}
