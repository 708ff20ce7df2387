/*
 * Looks native modules up in the phone in use, by `name` alone.
 */
import { phone } from './browser/phoneInUse';
import type { NativeModuleName, NativeModuleTable } from './moduleTypes';

/**
 * An absent module becomes an empty object, so binding doesn't fail.
 */
export const bindModule = <Name extends NativeModuleName>(name: Name, _nativeName?: string) =>
  (phone.getModule(name) ?? {}) as unknown as NativeModuleTable[Name];

export const bindOptionalModule = <Name extends NativeModuleName>(name: Name) =>
  phone.getModule(name) as NativeModuleTable[Name] | undefined;
