/*
 * Lists the scenario names, from which their type is derived, and fills a platform through
 * addAccounts.
 */
import type { Platform } from '../platform';
import { addAccounts } from './accounts';

export const scenarioNames = ['demo', 'empty', 'large'] as const;
export type ScenarioName = (typeof scenarioNames)[number];

export function fillScenario(platform: Platform, _name: ScenarioName) {
  addAccounts(platform);
}
