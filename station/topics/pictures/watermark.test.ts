/*
 * Checks that addWatermark wraps a JPEG and a PNG with the right size, type and text lines, and
 * gives undefined for bytes whose head it can't read. Both tests use the same search of three
 * lines.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { encode } from 'jpeg-js';
import { addWatermark } from './watermark';

/**
 * The lines stand at y 50, 100 and 150, and a fontsize of 700 has to come out as 35. The base64
 * gets - and _ for + and /, which the address pattern admits.
 */
const search = `?watermark/3${['出库时间:2026-12-26', '操作人:<a&b>', '快收驿站??>']
  .map(
    (line, index) =>
      `/text/${Buffer.from(line).toString('base64').replaceAll('+', '-').replaceAll('/', '_')}/fill/I0ZGMDAwMA==/gravity/NorthWest/dx/30/dy/${50 * (index + 1)}/fontsize/700`,
  )
  .join('')}`;

test.each([
  [
    'JPEG',
    encode({ width: 80, height: 48, data: Buffer.alloc(80 * 48 * 4) }).data,
    'width="80" height="48"',
    'data:image/jpeg',
  ],
  ['PNG', readFileSync(join(__dirname, '../../banners/labels.png')), 'width="', 'data:image/png'],
])('the lines that the app asks for stand on a %s', (_name, picture, size, type) => {
  const marked = addWatermark(picture, search) ?? '';
  expect(marked).toContain(size);
  expect(marked).toContain(type);
  expect(marked.match(/<text.*?<\/text>/g)).toEqual([
    '<text x="30" y="50" font-size="35" fill="#FF0000" dominant-baseline="hanging">出库时间:2026-12-26</text>',
    '<text x="30" y="100" font-size="35" fill="#FF0000" dominant-baseline="hanging">操作人:&lt;a&amp;b&gt;</text>',
    '<text x="30" y="150" font-size="35" fill="#FF0000" dominant-baseline="hanging">快收驿站??&gt;</text>',
  ]);
});

// The empty buffer fails on its length; the other one is long enough but starts like no known
// picture.
test('damaged pictures have no place for them', () => {
  expect(
    [Buffer.from(''), Buffer.from('not a picture at all, but long enough')].map(picture =>
      addWatermark(picture, search),
    ),
  ).toEqual([undefined, undefined]);
});
