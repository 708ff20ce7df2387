/*
 * Paints a parcel with its label on a canvas, for use where no camera picture is at hand, and
 * turns such a view into a stored photo. `drawParcel` sets up the table and the tilted box, then
 * leaves the label to `drawLabel`, which draws in its own coordinates from 0, 0.
 * `photographParcel` prefers a running video, adds the text lines and saves the result as a JPEG.
 */
import { encodeCode128 } from '../code128';
import { saveFile } from './deviceFiles';
import type { ParcelInView } from './state';

type Pen = CanvasRenderingContext2D;

/**
 * In units of the label's own drawing; `drawParcel` scales them to the canvas.
 */
const label = { width: 300, height: 330 };
const ink = '#2f2f33';

function drawBars(pen: Pen, code: string, x: number, y: number, width: number, height: number) {
  const widths = encodeCode128(code);
  // Whole pixels: anything else blurs the bars that a reader must tell apart.
  const unit = Math.max(1, Math.floor(width / widths.reduce((sum, part) => sum + part, 0)));
  let left = x;
  widths.forEach((part, index) => {
    // The widths alternate between bar and gap, beginning with a bar, so the even places are
    // painted and the odd ones just move on.
    if (index % 2 === 0) pen.fillRect(left, y, part * unit, height);
    left += part * unit;
  });
  // The width really drawn. Rounding down makes it smaller than asked, and the minimum of one unit
  // can make a long code wider.
  return left - x;
}

function drawQrCode(pen: Pen, { size, data }: NonNullable<ParcelInView['qrCode']>) {
  // Leaves at least 20 on each side. A code of 29 squares gets cells of 8, is 232 wide and starts
  // at 34, 49.
  const cell = Math.floor((label.width - 40) / size);
  const [left, top] = [(label.width - size * cell) / 2, (label.height - size * cell) / 2];
  for (let index = 0; index < data.length; index++) {
    // A little wider, or the ground shines through between the turned squares.
    if (data[index])
      pen.fillRect(left + (index % size) * cell, top + Math.floor(index / size) * cell, cell + 0.4, cell + 0.4);
  }
}

function drawLabel(pen: Pen, parcel: ParcelInView | undefined) {
  const { width, height } = label;
  pen.fillStyle = '#f6f5f1';
  pen.fillRect(0, 0, width, height);
  pen.fillStyle = ink;
  pen.textBaseline = 'top';
  // A QR code takes the whole label; no text or lines are drawn around it.
  if (parcel?.qrCode) return drawQrCode(pen, parcel.qrCode);
  if (parcel) {
    pen.font = 'bold 26px system-ui, sans-serif';
    pen.fillText(parcel.company ?? '快递', 18, 14);
    const barsWidth = drawBars(pen, parcel.code, 18, 66, width - 36, 54);
    pen.font = '17px ui-monospace, monospace';
    // Centres the code's text under its bars, but doesn't let text wider than the bars start left
    // of the margin.
    pen.fillText(parcel.code, 18 + Math.max(0, (barsWidth - pen.measureText(parcel.code).width) / 2), 126);
    pen.font = 'bold 18px system-ui, sans-serif';
    pen.fillText(`收 ${parcel.name ?? ''} ${parcel.phone ?? ''}`, 18, 166, width - 36);
  }
  pen.fillStyle = '#b9b6ae';
  for (const y of [52, 152, 204, 262]) pen.fillRect(0, y, width, 1.5);
  // Grey strokes stand for small print. With a parcel they start below the line at 204, since the
  // real text fills the space above.
  const lines = parcel
    ? [
        [220, 200],
        [238, 150],
        [280, 210],
        [298, 160],
      ]
    : [
        [20, 120],
        [80, 220],
        [110, 180],
        [172, 200],
        [220, 200],
        [238, 150],
        [280, 210],
        [298, 160],
      ];
  pen.fillStyle = '#c9c6be';
  for (const [y = 0, length = 0] of lines) pen.fillRect(18, y, length, 6);
}

/** A parcel on the station's table, as a camera above it sees it. `middle` is its place from the top, 0 to 1. */
export function drawParcel(pen: Pen, width: number, height: number, parcel?: ParcelInView, middle = 0.5) {
  const ground = pen.createLinearGradient(0, 0, width, height);
  ground.addColorStop(0, '#716d68');
  ground.addColorStop(1, '#4a4743');
  pen.fillStyle = ground;
  pen.fillRect(0, 0, width, height);
  pen.fillStyle = 'rgba(0,0,0,.12)';
  for (let y = height * 0.12; y < height; y += height * 0.3) pen.fillRect(0, y, width, 2);

  // The scene is laid out for 400 by 460 and fitted by the tighter side: a canvas of 720 by 960
  // gives 1.8.
  const size = Math.min(width / 400, height / 460);
  // Moving, scaling, tilting and shadow all end with `restore`; without it the watermark drawn
  // afterwards would be tilted too.
  pen.save();
  pen.translate(width / 2, height * middle);
  pen.scale(size, size);
  pen.rotate(-0.06);
  pen.shadowColor = 'rgba(0,0,0,.45)';
  // A canvas doesn't scale shadows with its transformation, so blur and offset are multiplied by
  // hand.
  pen.shadowBlur = 24 * size;
  pen.shadowOffsetY = 10 * size;
  const box = pen.createLinearGradient(-190, -220, 190, 220);
  box.addColorStop(0, '#c99b67');
  box.addColorStop(1, '#a1763f');
  pen.fillStyle = box;
  pen.fillRect(-188, -212, 376, 424);
  // Switched off after the box, or the tape and each part of the label would cast a shadow as
  // well.
  pen.shadowColor = 'transparent';
  pen.fillStyle = 'rgba(235,205,155,.45)';
  pen.fillRect(-26, -212, 52, 424);
  // Moves the origin from the box's middle to the label's top left corner, where `drawLabel`
  // starts counting.
  pen.translate(-label.width / 2, -label.height / 2);
  drawLabel(pen, parcel);
  pen.restore();
}

function drawWatermark(pen: Pen, lines: string[], height: number) {
  pen.font = '22px system-ui, sans-serif';
  pen.textBaseline = 'bottom';
  pen.fillStyle = '#fff';
  pen.shadowColor = 'rgba(0,0,0,.8)';
  pen.shadowBlur = 4;
  // Stacks upwards from the bottom edge: three lines on a height of 960 have their bottoms at 876,
  // 908 and 940.
  lines.forEach((line, index) => pen.fillText(line, 20, height - 20 - (lines.length - 1 - index) * 32));
}

/** A photo of what the camera sees, with lines of text on it; answers the file's path, which ends in "jpg". */
export async function photographParcel(
  parcel?: ParcelInView,
  lines: string[] = [],
  video?: HTMLVideoElement,
): Promise<string> {
  const canvas = document.createElement('canvas');
  // A video without a picture yet reports a width of 0; the drawn parcel then takes its place at
  // 720 by 960.
  canvas.width = video?.videoWidth || 720;
  canvas.height = video?.videoHeight || 960;
  const pen = canvas.getContext('2d') as Pen;
  if (video?.videoWidth) pen.drawImage(video, 0, 0);
  else drawParcel(pen, canvas.width, canvas.height, parcel);
  drawWatermark(pen, lines, canvas.height);
  const picture = await new Promise<Blob | null>(resolve => canvas.toBlob(resolve, 'image/jpeg', 0.8));
  if (!picture) throw new Error('拍照失败');
  // The code is cut to letters, digits, "_" and "-", 40 at most, to fit a file name; the time
  // tells apart photos of one parcel.
  return saveFile(`photo_${(parcel?.code ?? '').replace(/[^\w-]/g, '').slice(0, 40)}_${Date.now()}.jpg`, picture);
}
