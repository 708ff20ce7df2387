/*
 * A form for the simulated phone's model, clipboard, permissions, position and contacts, which can
 * also send it a push message. Most fields have no state of their own: they show the phone's
 * state, and each change goes to the phone, which hands a new state back through the props. The
 * contacts and the push address are the exceptions, kept as local drafts until they are complete.
 */
import { useState, type FormEvent } from 'react';
import { permissionGroups, waitingScripts, type PermissionGroup, type PhoneSettings } from '../../native/browser/state';
import { Card, Switch } from './Card';
import type { CardProps } from './DevicePanel';

/**
 * The keys are the model values stored in the settings; the texts are only shown in the menu.
 */
const models: Record<string, string> = {
  Browser: '普通手机',
  H57C: '扫描终端 H57C',
  H40: '扫描终端 H40',
  'YGF-50': '扫描终端 YGF-50',
  IDP5104: '扫描终端 IDP5104',
  DT50: '扫描终端 DT50',
  K1S: '扫描终端 K1S',
};

/**
 * Writes the form that `parseContacts` reads, so that stored contacts survive a visit to the text
 * field.
 */
const formatContacts = (contacts: CardProps['state']['settings']['contacts']) =>
  contacts.map(({ name, mobile }) => `${name} ${mobile}`).join('\n');

/** One contact a line: the name, a blank, the number, which may hold blanks and dashes. */
function parseContacts(text: string) {
  return text.split('\n').flatMap(line => {
    // The number starts at the first blank followed by a digit or plus from which only digits,
    // blanks and dashes remain. "Ann Lee 138-0000 1234" gives "Ann Lee" and "138-0000 1234". A
    // line with no name or no number doesn't match, and `?? []` lets it be dropped without an
    // error.
    const [, name, mobile] = /^\s*(.*?)\s+([\d+][\d\s-]*)$/.exec(line) ?? [];
    return name && mobile ? [{ name, mobile: mobile.trim() }] : [];
  });
}

function PushForm({ phone }: Pick<CardProps, 'phone'>) {
  // Starts with the console page on the host that served this page.
  const [address, setAddress] = useState(() => new URL('/console', location.href).href);
  function submit(event: FormEvent) {
    // Without this the browser would submit the form itself and load the page anew, app included.
    event.preventDefault();
    // The event's name and the shape of its data are what a listener in the app has to match. A
    // blank address doesn't get here, since the disabled button also keeps Enter from submitting.
    phone.emit('pushNotication', { aps: { url: address.trim() } });
  }
  return (
    <form className="inline" onSubmit={submit}>
      <label className="field wide">
        <span>推送通知打开的网页</span>
        <input value={address} onChange={event => setAddress(event.target.value)} />
      </label>
      <button disabled={!address.trim()}>推送</button>
    </form>
  );
}

export function PhoneCard({ phone, state }: CardProps) {
  const { settings } = state;
  const { position, refusedPermissions } = settings;
  // A draft, since parsing at each key would drop a line whose number isn't typed yet. It is
  // parsed when the field loses focus. A line that can't be parsed then stays visible but isn't
  // stored, and contacts changed elsewhere don't appear here until the card is mounted again.
  const [contacts, setContacts] = useState(() => formatContacts(settings.contacts));

  // The model must be set before the restart, or the app would start with the old one.
  function chooseModel(model: string) {
    phone.set({ model });
    phone.restart(); // an app reads the model once, as it starts
  }

  // Refusals are stored, not grants, so a group that isn't in the list counts as allowed. Allowing
  // filters the group out and refusing appends it, each time in a new array.
  const allow = (group: PermissionGroup, isAllowed: boolean) =>
    phone.set({
      refusedPermissions: isAllowed
        ? refusedPermissions.filter(refused => refused !== group)
        : [...refusedPermissions, group],
    });

  // Latitude, longitude and address are parts of one `position`, so each field spreads the current
  // one and replaces its own part; leaving out the spread would lose the other two. The clipboard
  // belongs to the state itself and not to the settings, which is why it goes through
  // `phone.update` instead of `phone.set`.
  return (
    <Card icon="phone" title="手机" state={state.isInBackground ? '应用在后台' : undefined}>
      <label className="field">
        <span>机型（更换后应用重新启动）</span>
        <select value={settings.model} onChange={event => chooseModel(event.target.value)}>
          {Object.entries(models).map(([model, name]) => (
            <option key={model} value={model}>
              {name}
            </option>
          ))}
        </select>
      </label>
      <PushForm phone={phone} />
      <label className="field">
        <span>更新服务器上的新脚本</span>
        <select
          value={settings.waitingScript}
          onChange={event => phone.set({ waitingScript: event.target.value as PhoneSettings['waitingScript'] })}
        >
          {Object.entries(waitingScripts).map(([state, name]) => (
            <option key={state} value={state}>
              {name}
            </option>
          ))}
        </select>
      </label>
      <label className="field">
        <span>剪贴板</span>
        <input value={state.clipboard} onChange={event => phone.update({ clipboard: event.target.value })} />
      </label>
      <h3>权限</h3>
      <div className="switches">
        {Object.entries(permissionGroups).map(([group, name]) => (
          <Switch
            key={group}
            label={name}
            isOn={!refusedPermissions.includes(group as PermissionGroup)}
            onChange={isOn => allow(group as PermissionGroup, isOn)}
          />
        ))}
      </div>
      <h3>位置</h3>
      <Switch
        label="定位服务"
        isOn={settings.hasLocationService}
        onChange={hasLocationService => phone.set({ hasLocationService })}
      />
      <div className="inline">
        <label className="field">
          <span>纬度</span>
          <input
            value={position.lat}
            onChange={event => phone.set({ position: { ...position, lat: event.target.value } })}
          />
        </label>
        <label className="field">
          <span>经度</span>
          <input
            value={position.lng}
            onChange={event => phone.set({ position: { ...position, lng: event.target.value } })}
          />
        </label>
      </div>
      <label className="field">
        <span>地址</span>
        <input
          value={position.address}
          onChange={event => phone.set({ position: { ...position, address: event.target.value } })}
        />
      </label>
      <label className="field">
        <span>通讯录，每行一位：姓名 号码</span>
        <textarea
          rows={4}
          value={contacts}
          onChange={event => setContacts(event.target.value)}
          onBlur={() => phone.set({ contacts: parseContacts(contacts) })}
        />
      </label>
    </Card>
  );
}
