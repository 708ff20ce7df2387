import { fireEvent, screen } from '@testing-library/react-native/pure';
import type { TestStation } from '@/station/testing';
import type { Operation } from '@/station/plumbing/topic';
import { complaints } from './complaints';
import { complainOf, line, rendered, settle } from './sweep';

type Node = typeof screen.root;

/** The requests that would have changed the station's data. */
const writes: string[] = [];

/** From now on the station answers as ever and keeps nothing, so that every button meets the same data. */
export function undoWrites({ platform: { db, registry } }: TestStation) {
  const changes = () => db.one('SELECT total_changes()');
  for (const table of [registry.operations, registry.openOperations] as Map<string, Operation>[])
    for (const [path, operation] of table)
      table.set(path, call => {
        const before = changes();
        db.run('SAVEPOINT tap');
        try {
          return operation(call);
        } finally {
          if (changes() !== before) writes.push(`${path} ${JSON.stringify(call.body)}`);
          db.run('ROLLBACK TO tap');
        }
      });
}

export const hosts = (node: Node, fits: (node: Node) => unknown) =>
  node.findAll(inner => typeof inner.type === 'string' && Boolean(fits(inner)));

/** The newest dialog, else the page on top. */
export function inFront() {
  const layers = hosts(
    screen.UNSAFE_root,
    ({ props }) => props.testID === 'modal-layer' || props['aria-hidden'] === false,
  );
  return layers.at(-1)!;
}

const textOf = (node: Node | string): string => (typeof node === 'string' ? node : node.children.map(textOf).join(''));
/** Its own name, its text, or the name of the icon that is all it shows. */
export const labelOf = (button: Node): string =>
  button.props.accessibilityLabel ??
  (textOf(button) || hosts(button, ({ props }) => props['aria-label'])[0]?.props['aria-label'] || '');

/** The same for one button in all rows of a list. */
function kindOf(button: Node) {
  const handlers = [];
  for (let node: Node | null = button; node && handlers.length < 6; node = node.parent)
    if (node !== button && typeof node.type === 'string') break;
    else if (node.props.onPress) handlers.push(node.props.onPress);
  const label = labelOf(button);
  return handlers.join() + (label.length > 8 ? '' : label.replace(/\d/g, ''));
}

const leaves = /^(取消|关闭|返回)$/;
export const endsLogin = /退出|注销/;

/** Both taps come before any reply, as on a phone that is too busy to raise the overlay between them. */
async function tapTwice(button: Node) {
  let release = () => {};
  line.held = new Promise(resolve => (release = resolve));
  for (let tap = 0; tap < 2; tap++) {
    try {
      fireEvent.press(button, { nativeEvent: {} }); // does nothing once the button is gone or disabled
    } catch (failure) {
      complainOf(failure);
    }
    await rendered();
  }
  release();
  await settle();
}

/** Fills the empty fields and double-taps each kind of button on the page in front, and in the dialogs that these open. */
export async function tapEverythingTwice() {
  const tried = new Set<string>();
  for (let left = 20; left > 0; left--) {
    for (const field of hosts(inFront(), ({ type, props }) => String(type) === 'TextInput' && !props.value))
      fireEvent.changeText(field, '13900000001'.slice(0, field.props.maxLength));
    await rendered();
    const front = inFront();
    const buttons = hosts(front, ({ props }) => (props.onClick ?? props.onPress) && props.accessible !== false);
    const button = buttons.find(
      one => !leaves.test(labelOf(one)) && !endsLogin.test(labelOf(one)) && !tried.has(kindOf(one)),
    );
    if (!button) {
      if (!front.props.onRequestClose) return;
      front.props.onRequestClose();
      await settle();
      if (inFront() === front) return;
      continue;
    }
    const label = labelOf(button);
    tried.add(kindOf(button));
    writes.length = 0;
    await tapTwice(button);
    // A switch that is turned on and off again sends two different requests.
    const repeated = writes.find((write, index) => writes.indexOf(write) !== index);
    if (repeated) complaints.add(`a double tap on "${label}" sends this twice: ${repeated.slice(0, 120)}`);
  }
}
