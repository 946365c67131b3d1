import {device} from '../../host/libraries/device';
import {dns, resolvesNames} from '../../host/modules/dns';
import {settings} from '../../common/settings';
import {Config} from '#/common/Config';
import {TaskCond} from '#/data/EventNames';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {connectBackend} from '#/testing';
import {DnsManager} from './DnsManager';
import {EnvManager} from './env/EnvManager';
import {TaskManager} from './TaskManager';

const lookUps = (found: string) => `debug DNS, api.example.test : ${found}, cdn.example.test : ${found}`;
const FOUND = lookUps('203.0.113.7');
const SWITCHED = ['local dns is not work,open httpDns start', 'open httpDns end'];
const GIVEN_UP = 'httpDns is not work,back to local dns';

async function eventsOf(check: () => unknown = () => DnsManager.getInstance().check()) {
  const track = jest.spyOn(AnalyticsModule, 'track').mockClear();
  await check();
  await finishIo();
  const reasons = track.mock.calls.map(([, properties]) => String(properties?.fail_reason));
  return reasons.filter(reason => /^(debug DNS|local dns|open httpDns|httpDns)/.test(reason));
}

beforeEach(async () => {
  device.set({platform: 'android', network: 'wifi', failingDns: 'none'});
  dns.switchHttpDns(false);
  await connectBackend();
  settings.cdn.default = Config.CDN_URL;
  EnvManager.getInstance().isMayBeNeedChangeDamainName = false;
});

test.each([
  {failingDns: 'none', events: [FOUND, 'local dns is work'], isReachable: true},
  {failingDns: 'system', events: [lookUps('none'), ...SWITCHED, 'httpDns is work'], isReachable: true},
  {failingDns: 'both', events: [lookUps('none'), ...SWITCHED, GIVEN_UP], isReachable: false},
] as const)('failing DNS: $failingDns', async ({failingDns, events, isReachable}) => {
  device.set({failingDns});
  expect(await eventsOf()).toEqual(events);
  expect(resolvesNames()).toBe(isReachable);
});

test.each([
  {match: 'health.txt', times: 2, last: GIVEN_UP, mayChangeHost: false},
  {match: '/cn/health', times: 1, last: 'httpDns is work', mayChangeHost: false},
  {match: '/cn/health', times: 2, last: GIVEN_UP, mayChangeHost: true},
])('$match fails $times times, after a successful check', async ({match, times, last, mayChangeHost}) => {
  await eventsOf();
  await admin('next', {match, times, http: 503});
  expect(await eventsOf()).toEqual([FOUND, ...SWITCHED, last]);
  expect(device.log.at(-1)).toContain(last === GIVEN_UP ? 'the system' : 'HTTP DNS');
  expect(EnvManager.getInstance().isMayBeNeedChangeDamainName).toBe(mayChangeHost);
});

test('one failed probe starts the fallback while the other still waits', async () => {
  const cdn = holdReply('health.txt');
  await admin('next', {match: '/cn/health', http: 503});
  expect(await eventsOf()).toEqual([FOUND, ...SWITCHED]);
  expect(await eventsOf(cdn.release)).toEqual(['httpDns is work']);
});

test('the launch checks nothing on HarmonyOS or offline, and only looks up without HTTP DNS', async () => {
  jest.spyOn(EnvManager.getInstance(), 'init').mockResolvedValue();
  const launch = () => eventsOf(() => TaskManager.getInstance().sendTask(TaskCond.AppLaunch));
  device.set({platform: 'harmony'});
  expect(await launch()).toEqual([]);
  device.set({platform: 'ios', network: 'none'});
  expect(await launch()).toEqual([]);

  device.set({network: 'wifi'});
  const {switchHttpDns} = dns;
  Object.assign(dns, {switchHttpDns: undefined});
  expect(await launch()).toEqual([FOUND]);
  Object.assign(dns, {switchHttpDns});
});
