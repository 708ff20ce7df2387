/** Returned by an operation that puts fields beside the payload. */
export class Reply {
  constructor(
    readonly payload: unknown,
    readonly beside: Record<string, unknown>,
  ) {}
}
