import { NativeModules } from 'react-native';
import type { NativeModuleName, NativeModuleTable } from './moduleTypes';

/** The native module of that name, or an empty record in a build that lacks it: reading a handle never fails. */
export const bindModule = <Name extends NativeModuleName>(name: Name, nativeName: string = name) =>
  (NativeModules[nativeName] ?? {}) as NativeModuleTable[Name];

export const bindOptionalModule = <Name extends NativeModuleName>(name: Name) =>
  NativeModules[name] as NativeModuleTable[Name] | undefined;
