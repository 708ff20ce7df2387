/*
 * Joins the browser's replacements for the native modules into one table, keyed by module name,
 * from which `Phone.getModule` takes them.
 */
import type { NativeModuleName, NativeModuleTable } from '../moduleTypes';
import { adTwins } from './adTwins';
import { deviceTwins } from './deviceTwins';
import { fileTwins } from './fileTwins';
import type { Phone } from './phone';
import { printerTwins } from './printerTwins';
import { queueSocketTwins } from './queueSocketTwins';
import { scannerTwins } from './scannerTwins';
import { scriptUpdateTwins } from './scriptUpdateTwins';
import { soundTwins } from './soundTwins';
import { speechTwins } from './speechTwins';
import { updateTwins } from './updateTwins';

/** Only what an Android phone has: modules and operations of iOS are missing here as there. */
export type ModuleTwins = { [Name in NativeModuleName]?: Partial<NativeModuleTable[Name]> };

/**
 * Runs while the phone's fields are being set up, before its state exists, so a factory may keep
 * `phone` but must not read `phone.state` until an operation is called.
 */
export const createModuleTwins = (phone: Phone): ModuleTwins => ({
  ...deviceTwins(phone),
  ...scannerTwins(phone),
  ...printerTwins(phone),
  ...soundTwins(phone),
  ...speechTwins(phone),
  ...fileTwins(phone),
  ...queueSocketTwins(phone),
  ...updateTwins(phone),
  ...scriptUpdateTwins(phone),
  ...adTwins(phone),
});
