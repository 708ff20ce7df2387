import type { Topic } from '@/station/plumbing/topic';
import { consolePart } from './console';
import { addAccounts, practiceAccounts } from './seeds';
import { signInOperations } from './signIn';
import { tables } from './tables';
import { securityApi, userApi } from './userApi';

/** Stations, who may sign in to them, and the codes that prove a number. */
export const accounts: Topic = {
  tables,
  openOperations: [signInOperations],
  operations: [userApi, securityApi],
  accounts: practiceAccounts,
  seeds: { platform: addAccounts },
  console: consolePart,
};
