/*
 * Shows the Bluetooth printer's state and the labels that the app has printed. The commands of a
 * job are read into labels, and each label is drawn as a picture.
 */
import { memo } from 'react';
import { readLabels } from '@/native/browser/labels';
import type { PrintJob } from '@/native/browser/state';
import { Card, type CardProps } from './Card';
import { Time } from './controls';
import { LabelPicture } from './LabelPicture';

/**
 * Jobs after the first ten of the list aren't drawn.
 */
const shownJobs = 10;

/** Rendered once: a batch prints up to a hundred labels. */
const Job = memo(function Job({ printer, time, commands }: PrintJob) {
  const labels = readLabels(commands);
  return (
    <figure>
      <figcaption>
        <Time at={time} /> {printer} · {labels.length} 张
      </figcaption>
      {labels.map((label, index) => (
        <LabelPicture key={index} label={label} />
      ))}
    </figure>
  );
});

export function PrinterCard({ state: { isSearchingPrinters, connectedPrinter, prints } }: CardProps) {
  // A search hides the name of a connected printer. With neither, the card is inactive and says
  // 未连接.
  const doing = isSearchingPrinters ? '应用在搜索' : connectedPrinter && `已连接 ${connectedPrinter}`;
  // The list's key is the first job's id: another job in front builds the list anew, scrolled to
  // the top.
  return (
    <Card icon="printer" title="蓝牙打印机" className="printing" state={doing || '未连接'} isActive={Boolean(doing)}>
      <div className="prints scrolls" key={prints[0]?.id}>
        {prints.slice(0, shownJobs).map(job => (
          <Job key={job.id} {...job} />
        ))}
        {!prints.length && <p className="empty">打印的标签会显示在这里</p>}
      </div>
    </Card>
  );
}
