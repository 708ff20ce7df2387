import { NativeModules } from 'react-native';
import type { NativeModuleName, NativeModuleTable } from './moduleTypes';

/** Stands in for a module that the build lacks: its operations fail as promises do, and quietly where nobody waits. */
const missingModule = (name: string) =>
  new Proxy<Record<string, unknown>>(
    { then: undefined }, // else a promise would wait for it
    { get: (known, key: string) => (key in known ? known[key] : () => refuse(name)) },
  );

function refuse(name: string) {
  const failure = Promise.reject(new Error(`当前版本不支持该功能（${name}）`));
  failure.catch(() => {});
  return failure;
}

/** The native module of that name. Reading a handle never fails. */
export const bindModule = <Name extends NativeModuleName>(name: Name, nativeName: string = name) =>
  (NativeModules[nativeName] ?? missingModule(nativeName)) as NativeModuleTable[Name];

export const bindOptionalModule = <Name extends NativeModuleName>(name: Name) =>
  NativeModules[name] as NativeModuleTable[Name] | undefined;
