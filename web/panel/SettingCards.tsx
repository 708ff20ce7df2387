/*
 * Cards for changing the simulated phone: its model, clipboard, permissions, position, Bluetooth
 * devices and contacts, and for sending it a push notice. Apart from half-typed form text they
 * keep nothing themselves: values come from the phone's state, and changes go back through
 * phone.set. Lists and objects in the settings are replaced by changed copies, not altered in
 * place.
 */
import { useState } from 'react';
import {
  permissionGroups,
  waitingScripts,
  type Contact,
  type PermissionGroup,
  type PhonePosition,
} from '@/native/browser/state';
import { Card, type CardProps } from './Card';
import { Field, FormLine, Select, Switch } from './controls';

const terminals = ['H57C', 'H40', 'YGF-50', 'IDP5004', 'IDP5104', 'DT50', 'K1S'];
/**
 * Maps the stored model to the name shown, so 'H40' reads 扫描终端 H40. Browser is put in first and so
 * heads the choices.
 */
const models: Record<string, string> = {
  Browser: '普通手机',
  ...Object.fromEntries(terminals.map(model => [model, `扫描终端 ${model}`])),
};

/**
 * The clipboard is part of the state itself and not of the settings, hence phone.update here
 * instead of phone.set.
 */
export function PhoneCard({ phone, state: { settings, clipboard } }: CardProps) {
  function chooseModel(model: string) {
    phone.set({ model });
    phone.restart(); // an app reads the model once, as it starts
  }
  return (
    <Card icon="phone" title="手机">
      <Select label="机型（更换后应用重新启动）" names={models} value={settings.model} onChange={chooseModel} />
      <Select
        label="更新服务器上的新脚本（应用启动时检查）"
        names={waitingScripts}
        value={settings.waitingScript}
        onChange={waitingScript => phone.set({ waitingScript })}
      />
      <Field label="剪贴板" value={clipboard} onChange={text => phone.update({ clipboard: text })} />
    </Card>
  );
}

export function PushCard({ phone }: CardProps) {
  // The leading slash resolves the path from the panel's origin, whatever the panel's own path is.
  const [address, setAddress] = useState(() => new URL('/console', location.href).href);
  function openNotice() {
    // The app is brought to the front before the event goes out, so it is already on the screen
    // when it opens the page.
    phone.setInBackground(false);
    phone.emit('pushNotication', { aps: { url: address.trim() } });
  }
  return (
    <Card icon="bell" title="推送通知">
      <FormLine onSubmit={openNotice}>
        <Field isWide label="推送通知打开的网页" value={address} onChange={setAddress} />
        <button disabled={!address.trim()}>推送</button>
      </FormLine>
    </Card>
  );
}

/**
 * The settings hold the refused groups, so a switch shows the opposite of the list: with an empty
 * list every switch is on.
 */
export function PermissionsCard({ phone, state }: CardProps) {
  const refused = state.settings.refusedPermissions;
  // Allowing takes the group out of the list and refusing appends it. With two groups refused,
  // allowing one leaves a list of the other alone.
  const allow = (group: PermissionGroup, isAllowed: boolean) =>
    phone.set({ refusedPermissions: isAllowed ? refused.filter(other => other !== group) : [...refused, group] });
  return (
    <Card icon="lock" title="权限">
      <div className="switches">
        {(Object.keys(permissionGroups) as PermissionGroup[]).map(group => (
          <Switch
            key={group}
            label={permissionGroups[group]}
            value={!refused.includes(group)}
            onChange={isOn => allow(group, isOn)}
          />
        ))}
      </div>
    </Card>
  );
}

export function PositionCard({ phone, state }: CardProps) {
  const { position, hasLocationService } = state.settings;
  // Gives a Field its value and handler for one part of the position. The other parts are copied
  // along, as set gets the whole position. Values stay text, so a half-typed number such as '30.'
  // survives.
  const field = (name: keyof PhonePosition) => ({
    value: position[name],
    onChange: (text: string) => phone.set({ position: { ...position, [name]: text } }),
  });
  return (
    <Card
      icon="place"
      title="位置"
      control={
        <Switch
          label="定位服务"
          value={hasLocationService}
          onChange={isOn => phone.set({ hasLocationService: isOn })}
        />
      }
    >
      <div className="inline">
        <Field label="纬度" {...field('lat')} />
        <Field label="经度" {...field('lng')} />
      </div>
      <Field label="地址" {...field('address')} />
    </Card>
  );
}

/**
 * Two hex digits for a byte: 10 becomes '0a'. Without the padding, small values would give only
 * one.
 */
const randomByte = () =>
  Math.floor(Math.random() * 256)
    .toString(16)
    .padStart(2, '0');

export function BluetoothCard({ phone, state }: CardProps) {
  const [name, setName] = useState('');
  const { printers } = state.settings;
  // Devices are told apart by udid, so two may share a name. One that is switched off stays in the
  // list.
  const switchPrinter = (udid: string, isOn: boolean) =>
    phone.set({ printers: printers.map(printer => (printer.udid === udid ? { ...printer, isOn } : printer)) });
  function add() {
    // Six random bytes in the form of a Bluetooth address, such as '0A:FF:3C:00:91:7E'.
    const udid = Array.from({ length: 6 }, randomByte).join(':').toUpperCase();
    phone.set({ printers: [...printers, { name: name.trim(), udid, isOn: true }] });
    setName('');
  }
  return (
    <Card icon="printer" title="附近的蓝牙设备">
      <div className="switches">
        {printers.map(printer => (
          <Switch
            key={printer.udid}
            label={printer.name}
            value={printer.isOn}
            onChange={isOn => switchPrinter(printer.udid, isOn)}
          />
        ))}
      </div>
      <FormLine onSubmit={add}>
        <Field isWide label="另一台蓝牙设备" value={name} onChange={setName} placeholder="蓝牙名称，如 D45BT-3310" />
        <button disabled={!name.trim()}>添加</button>
      </FormLine>
    </Card>
  );
}

/** One contact a line: the name, a blank, the number, which may hold blanks and dashes. */
function parseContacts(text: string): Contact[] {
  // A line that doesn't parse yields an empty array, so flatMap drops it without disturbing the
  // others.
  return text.split('\n').flatMap(line => {
    // The name is matched lazily and ends where the rest of the line can be a number: 'Anna B 138
    // 00-11' gives 'Anna B' and '138 00-11'. Without a match both parts are undefined.
    const [, name, mobile] = /^\s*(.*?)\s+([\d+][\d\s-]*)$/.exec(line) ?? [];
    return name && mobile ? [{ name, mobile: mobile.trim() }] : [];
  });
}

/**
 * The text area keeps its own text and takes the contacts only when it mounts. Were its value
 * derived from the parsed contacts, a line without its number yet would vanish while being typed.
 */
export function ContactsCard({ phone, state }: CardProps) {
  return (
    <Card icon="person" title="通讯录">
      <label className="field">
        <span>每行一位：姓名 号码</span>
        <textarea
          rows={4}
          defaultValue={state.settings.contacts.map(({ name, mobile }) => `${name} ${mobile}`).join('\n')}
          onChange={event => phone.set({ contacts: parseContacts(event.target.value) })}
        />
      </label>
    </Card>
  );
}
