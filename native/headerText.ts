/** A text as the value of a request's header. A phone's network layer encodes it by itself. */
export const headerText = (text: string) => text;
