import { phone } from './browser/phoneInUse';

/** A line in the log beside the phone. */
export const logForDeveloper = (text: string) => phone.log(text);
