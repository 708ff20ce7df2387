/** Thrown by an operation that can't do what was asked; the text is for the user. Whatever it had written is undone. */
export class Refusal extends Error {
  constructor(
    text: string,
    readonly code = '500',
    readonly payload?: unknown,
  ) {
    super(text);
  }
}
