/** Every reply. Only the text "200" in `e` means success. */
export interface ApiEnvelope<Payload = unknown> {
  e: string;
  m?: string;
  d?: Payload;
  /** A copy of the decoded `d`. */
  data?: Payload;
  [field: string]: unknown;
}
