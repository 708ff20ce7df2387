/** Returned by an operation that puts fields beside the payload. */
export class Reply<Payload = unknown> {
  constructor(
    readonly payload: Payload,
    readonly beside: Record<string, unknown>,
  ) {}
}
