import { useState, type FormEvent } from 'react';
import { Card, Switch } from './Card';
import type { CardProps } from './DevicePanel';
import { LabelPicture } from './LabelPicture';
import { readLabels } from '../../native/browser/labels';

const shownJobs = 4;

function AddPrinter({ phone, state }: CardProps) {
  const [name, setName] = useState('');
  const { printers } = state.settings;
  function submit(event: FormEvent) {
    event.preventDefault();
    const udid = Array.from({ length: 6 }, () =>
      Math.floor(Math.random() * 256)
        .toString(16)
        .padStart(2, '0')
        .toUpperCase(),
    ).join(':');
    phone.set({ printers: [...printers, { name: name.trim(), udid, isOn: true }] });
    setName('');
  }
  return (
    <form className="inline" onSubmit={submit}>
      <label className="field wide">
        <span>另一台蓝牙设备</span>
        <input value={name} onChange={event => setName(event.target.value)} placeholder="蓝牙名称，如 D45BT-3310" />
      </label>
      <button disabled={!name.trim()}>添加</button>
    </form>
  );
}

export function PrinterCard({ phone, state }: CardProps) {
  const { settings, isSearchingPrinters, connectedPrinter, prints } = state;
  const switchPrinter = (udid: string, isOn: boolean) =>
    phone.set({ printers: settings.printers.map(printer => (printer.udid === udid ? { ...printer, isOn } : printer)) });
  const doing = isSearchingPrinters ? '应用在搜索' : connectedPrinter && `已连接 ${connectedPrinter}`;

  return (
    <Card icon="printer" title="蓝牙打印机" state={doing} isActive>
      <div className="switches">
        {settings.printers.map(({ udid, name, isOn }) => (
          <Switch key={udid} label={name} isOn={isOn} onChange={next => switchPrinter(udid, next)} />
        ))}
      </div>
      <AddPrinter phone={phone} state={state} />
      <div className="prints">
        {prints.slice(0, shownJobs).map(job => (
          <figure key={job.id}>
            {readLabels(job.commands).map((label, index) => (
              <LabelPicture key={index} label={label} />
            ))}
            <figcaption>
              {job.printer} · {new Date(job.time).toLocaleTimeString('zh-CN', { hour12: false })}
            </figcaption>
          </figure>
        ))}
        {!prints.length && <p className="empty">打印的标签会显示在这里</p>}
      </div>
    </Card>
  );
}
