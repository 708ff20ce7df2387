/*
 * Loads the host table anew under different build settings and checks the addresses that come out.
 * The settings are read while the modules load, so each case sets the global first and then
 * requires the module again. Version codes need no such reload, as the name is passed in.
 */
import type { HostKey } from '@/settings';
import { getAppVersion } from './apiDeps';

/** The module as a build with these settings has it. */
function build(buildSettings: object) {
  globalThis.buildSettings = buildSettings;
  // Without this the cached module would keep the prefixes and host type of the case before.
  jest.resetModules();
  return jest.requireActual<typeof import('./hosts')>('./hosts');
}

afterAll(() => (globalThis.buildSettings = undefined));

const hosts = {
  release: { api: 'api.example', kdg: 'https://kdg.example', pdqj: 'queue.example:9', ws: 'queue.example' },
  test: { api: 'test.example', pdqj: 'queue.test.example' },
};

// A scheme written in the host entry wins, as for `kdg`. Otherwise `ws` gets "ws", `pdqj` gets
// "https" in a release only, and the rest get "http".
test.each<[object, HostKey, string]>([
  [{}, 'api', 'http://api.example/tvbg/api/'],
  [{}, 'pdqj', 'https://queue.example:9/'],
  [{}, 'ws', 'ws://queue.example/smartStation'],
  [{ appType: 'sendQuorvel' }, 'api', 'http://api.example/sqvApp/'],
  [{ appType: 'sendQuorvel' }, 'kdg', 'https://kdg.example/tvkdg/api/'],
  [{ hostType: 'test' }, 'api', 'http://test.example/tvbg/api/'],
  [{ hostType: 'test' }, 'pdqj', 'http://queue.test.example/'],
])('a build with %j finds %s at %s', (settings, key, address) => {
  expect(build({ hosts, ...settings }).getTargetHostUrl(key)).toBe(address);
});

// The names may come as a list or as one text with commas. The build's own test host is inserted
// at index 2, hence behind both.
test.each([[['a.example', 'b.example']], ['a.example,b.example']])(
  'testers choose among the servers that the build names as %j',
  otherTestApiHosts => {
    expect(build({ hosts, otherTestApiHosts }).testApiHosts).toEqual(['a.example', 'b.example', 'test.example']);
  },
);

// What follows the hyphen is dropped before counting: "6.8.1-beta.2" leaves "681", which is under
// four digits and gets a zero.
test.each([
  ['6.8.12', '6812'],
  ['6.8.1-beta.2', '6810'],
  ['6.9', '690'],
])('version %s is sent as %s', (name, code) => expect(getAppVersion(name)).toBe(code));
