/** A prefix that names only a host ends with "/", or any longer host name would pass for it. */
const whole = (prefix: string) => (/^\w+:\/\/[^/]+$/.test(prefix) ? `${prefix}/` : prefix);

/** Whether an address belongs to the next page. The one that a page was opened with never does. */
export const leadsOn = (address: string, opened: string, prefix: string) =>
  prefix !== '' && address !== opened && address.startsWith(whole(prefix));
