/*
 * Draws a short text as a small grey JPEG. Each sign's strokes become line segments in picture
 * coordinates, slightly turned and shifted, and two thin scratches across the whole width join
 * them. Every pixel then takes its shade from the line that covers it most, and the encoder turns
 * the pixels into a JPEG. The text is picked apart from the drawing, so the caller can keep it to
 * compare with an answer.
 */
import { randomInt } from 'node:crypto';
import { encode } from 'jpeg-js';

/** Signs without curves: strokes from point to point on a grid of 4 × 6, each point an x and a y. */
const signs: Record<string, string> = {
  A: '062046 1434',
  E: '40000646 0333',
  H: '0006 4046 0343',
  K: '0006 400346',
  M: '0600234046',
  N: '06004640',
  T: '0040 2026',
  W: '0016223640',
  X: '0046 4006',
  Y: '002340 2326',
  Z: '00400646',
  4: '36300444',
  7: '004016',
};

const width = 200;
const height = 80;

type Point = readonly [x: number, y: number];

interface Line {
  from: Point;
  to: Point;
  thickness: number;
}

/** Around 0, at most `reach` away. */
const shake = (reach: number) => (randomInt(2001) / 1000 - 1) * reach;

export const randomText = () =>
  Array.from({ length: 4 }, () => Object.keys(signs)[randomInt(Object.keys(signs).length)]).join('');

function linesOf(sign: string, index: number): Line[] {
  const turn = shake(0.3);
  const centre: Point = [33 + index * 45, height / 2 + shake(7)];
  const place = (point: string): Point => {
    // Measures from the grid's middle (2, 3), so that the turn goes around the sign's own centre:
    // "46" becomes 14 right and 22.5 down.
    const [x, y] = [(Number(point[0]) - 2) * 7, (Number(point[1]) - 3) * 7.5];
    return [centre[0] + x * Math.cos(turn) - y * Math.sin(turn), centre[1] + x * Math.sin(turn) + y * Math.cos(turn)];
  };
  return (signs[sign] ?? '').split(' ').flatMap(stroke => {
    const points = (stroke.match(/../g) ?? []).map(place);
    return points.slice(1).map((to, start) => ({ from: points[start]!, to, thickness: 5 }));
  });
}

const scratch = (): Line => ({
  from: [0, height / 2 + shake(35)],
  to: [width, height / 2 + shake(35)],
  thickness: 1.5,
});

/** How much of a point the line covers, 0 to 1. */
function cover({ from, to, thickness }: Line, x: number, y: number) {
  const [dx, dy] = [to[0] - from[0], to[1] - from[1]];
  // Held between 0 and 1 so that points beyond an end measure to that end. The division needs
  // `from` and `to` to differ.
  const along = Math.min(1, Math.max(0, ((x - from[0]) * dx + (y - from[1]) * dy) / (dx * dx + dy * dy)));
  const distance = Math.hypot(x - from[0] - along * dx, y - from[1] - along * dy);
  // With thickness 5, a point is fully covered up to distance 2, half at 2.5 and not at all from
  // 3, which smooths the edges.
  return Math.min(1, Math.max(0, thickness / 2 + 0.5 - distance));
}

/** A JPEG of the text, a little shaken and scratched. */
export function drawCaptcha(text: string) {
  // `flatMap` also hands over the index, which places the centres at x 33, 78, 123 and 168.
  const lines = [...[...text].flatMap(linesOf), scratch(), scratch()];
  const data = Buffer.alloc(width * height * 4);
  for (let point = 0; point < width * height; point++) {
    // The strongest line counts, not the sum, so crossings get no darker than full ink: 242 for
    // paper, 52 for ink.
    const ink = Math.max(...lines.map(line => cover(line, point % width, Math.floor(point / width))));
    data.fill(Math.round(242 - 190 * ink), point * 4, point * 4 + 3);
  }
  return encode({ width, height, data }, 80).data;
}
