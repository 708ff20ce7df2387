import type { TestApp } from './app';

type Words = string | RegExp;

const visible = { visible: true };

/**
 * Finds what the phone shows; covered pages don't count. A flow takes what it needs before its app has started:
 * `const { button, shows } = locators(() => app)`.
 */
export function locators(app: () => TestApp) {
  const byRole =
    (role: 'button' | 'tab' | 'option' | 'checkbox' | 'radio', exact = true) =>
    (name: Words) =>
      app().phone.getByRole(role, { name, exact }).filter(visible);
  const byText = (exact: boolean) => (words: Words) => app().phone.getByText(words, { exact }).filter(visible).last();
  const textWith = byText(false);
  return {
    /** Of several, the last: what lies on top. */
    text: byText(true),
    textWith,
    press: (words: Words) => byText(true)(words).click(),
    shows: (words: Words) => textWith(words).waitFor(),
    button: byRole('button'),
    buttonWith: byRole('button', false),
    tab: byRole('tab'),
    tabWith: byRole('tab', false),
    option: byRole('option'),
    checkbox: byRole('checkbox'),
    radio: byRole('radio'),
    switchOf: (name: string, checked: boolean) => app().phone.getByRole('switch', { name, checked }),
    /** The input whose placeholder has these words. */
    field: (placeholder: string, exact = false) =>
      app().phone.getByPlaceholder(placeholder, { exact }).filter(visible).last(),
    labelled: (label: string) => app().phone.getByLabel(label, { exact: true }).filter(visible).last(),
    /** The web page on top. */
    web: () => app().phone.locator('iframe').filter(visible).last().contentFrame(),
    parcelRows: () => app().phone.getByTestId('parcel').filter(visible),
  };
}
