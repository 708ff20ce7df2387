/*
 * Draws a parsed label as SVG, in the label's own units. `LabelPicture` sets the view box and
 * passes each mark to `drawMark`, which chooses the shape by `kind`. Bar codes and QR codes are
 * encoded here from their text and become a single path each.
 */
import { create as createQrCode } from 'qrcode/lib/core/qrcode';
import { encodeCode128 } from '@/native/code128';
import type { Label, Mark } from '@/native/browser/labels';

/**
 * The encoded parts are widths that alternate between bar and gap, starting with a bar. With x 10,
 * unit 3 and parts 2, 1, 1 the bars cover 10 to 16 and 19 to 22, and `right` is 22, which `Bars`
 * needs to centre the text.
 */
function drawBars({ x, y, height, unit, text }: Extract<Mark, { kind: 'bars' }>) {
  let left = x;
  let path = '';
  encodeCode128(text).forEach((part, index) => {
    if (index % 2 === 0) path += `M${left} ${y}h${part * unit}v${height}h${-part * unit}z`;
    left += part * unit;
  });
  return { path, right: left };
}

function Bars(mark: Extract<Mark, { kind: 'bars' }>) {
  const { x, y, height, text, isReadable } = mark;
  const { path, right } = drawBars(mark);
  return (
    <>
      <path d={path} />
      {isReadable && (
        <text x={(x + right) / 2} y={y + height + 22} fontSize="22" textAnchor="middle">
          {text}
        </text>
      )}
    </>
  );
}

function QrCode({ x, y, cell, text }: Extract<Mark, { kind: 'qr' }>) {
  const { size, data } = createQrCode(text, { errorCorrectionLevel: 'M' }).modules;
  // The modules come row by row in one flat array. With size 21, index 25 is column 4 of row 1, so
  // at cell 4 its square starts 16 right of and 4 below the mark's corner.
  const squares = Array.from(data, (isDark, index) =>
    isDark ? `M${x + (index % size) * cell} ${y + Math.floor(index / size) * cell}h${cell}v${cell}h${-cell}z` : '',
  );
  return <path d={squares.join('')} />;
}

/** Printer fonts give a letter half the width of a Chinese character. */
const widthOf = (text: string, size: number) =>
  Array.from(text).reduce((sum, letter) => sum + (letter > '\u00ff' ? size : size / 2), 0);

function drawMark(mark: Mark, key: number) {
  switch (mark.kind) {
    // `textLength` forces the browser's font into the printer's width: "A中" at size 24 takes 12 +
    // 24 = 36 units. The stretch comes on top through `scale`, so it mustn't be counted in that
    // width.
    case 'text': {
      const { x, y, size, stretch, turn, isBold, text } = mark;
      return (
        <text
          key={key}
          transform={`translate(${x} ${y}) rotate(${turn}) scale(${stretch} 1)`}
          fontSize={size}
          fontWeight={isBold ? 700 : 400}
          dominantBaseline="text-before-edge"
          textLength={widthOf(text, size)}
          lengthAdjust="spacingAndGlyphs"
        >
          {text}
        </text>
      );
    }
    case 'bars':
      return <Bars key={key} {...mark} />;
    case 'qr':
      // An empty text gives the encoder nothing to encode, so the mark is skipped.
      return mark.text ? <QrCode key={key} {...mark} /> : null;
    case 'block':
      return <rect key={key} x={mark.x} y={mark.y} width={mark.width} height={mark.height} />;
    // SVG centres a stroke on the edge, so half of the line's width lies outside the given
    // rectangle.
    case 'frame':
      return (
        <rect
          key={key}
          x={mark.x}
          y={mark.y}
          width={mark.width}
          height={mark.height}
          fill="none"
          stroke="#000"
          strokeWidth={mark.line}
        />
      );
  }
}

/**
 * Marks are drawn in their order, so a later one covers an earlier one. Their texts together are
 * the picture's accessible name.
 */
export const LabelPicture = ({ label }: { label: Label }) => (
  <svg
    className="label"
    viewBox={`0 0 ${label.width} ${label.height}`}
    role="img"
    aria-label={label.marks.map(mark => ('text' in mark ? mark.text : '')).join(' ')}
  >
    {label.marks.map(drawMark)}
  </svg>
);
