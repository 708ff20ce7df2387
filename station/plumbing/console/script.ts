/** Runs in the console page: keeps its rows and choices fresh, and sends its forms. */
export const script = `
const element = (tag, className, ...children) => {
  const made = Object.assign(document.createElement(tag), { className });
  made.append(...children.filter(Boolean));
  return made;
};
function drawRow({ left, right, big, text, link, failure, labels, buttons }) {
  const trouble = element('div', 'failed', failure);
  const button = ({ title, action, fields }) =>
    Object.assign(element('button', '', title), { onclick: async () => (trouble.textContent = await act(action, fields)) });
  return element('div', 'row',
    element('div', 'line faint', element('span', '', left), element('span', '', right)),
    big && element('b', '', big),
    link ? Object.assign(element('a', '', text), { href: link, target: '_blank' }) : element('div', '', text),
    trouble,
    labels && Object.assign(element('printed-labels', ''), { commands: labels }),
    buttons && element('div', 'buttons', ...buttons.map(button)));
}
const shown = new Map();
function update(selector, contents, draw) {
  document.querySelectorAll(selector).forEach((box, index) => {
    const text = JSON.stringify(contents[index]);
    if (shown.get(box) !== text) draw(box, contents[index]);
    shown.set(box, text);
  });
}
async function refresh() {
  const { rows, options } = await fetch('/console/view' + location.search).then(reply => reply.json());
  update('.rows', rows, (box, list) => box.replaceChildren(...(list.length ? list.map(drawRow) : [element('div', 'empty', '还没有记录')])));
  update('select', options, (select, list) => {
    const chosen = select.value;
    select.replaceChildren(...list.map(({ value, title }) => new Option(title, value, false, String(value) === chosen)));
  });
}
// Returns what went wrong, or the empty text.
const act = (name, fields) => fetch('/console/api/' + name, { method: 'POST', body: JSON.stringify(fields) })
  .then(reply => reply.json())
  .then(({ error = '' }) => error, () => '未能完成')
  .finally(() => refresh().catch(() => {}));
for (const form of document.forms) form.onsubmit = async event => {
  event.preventDefault();
  const output = form.querySelector('output');
  output.textContent = '…';
  const error = await act(form.getAttribute('data-action'), Object.fromEntries(new FormData(form)));
  output.textContent = error || '完成';
  output.className = error && 'failed';
};
const keepFresh = () => refresh().catch(() => {}).finally(() => setTimeout(keepFresh, document.hidden ? 5000 : 1500));
keepFresh();
`;
