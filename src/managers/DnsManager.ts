import blob from 'react-native-blob-util';
import {once} from 'es-toolkit';
import {askPhone} from '../../common/askPhone';
import {isOffline, readNetwork} from '../../common/network';
import {platform} from '../../common/platform';
import {settings} from '../../common/settings';
import {DnsModule} from '../../modules/DnsModule';
import {ZorNativeModule} from '../../modules/ZorNativeModule';
import {Config} from '#/common/Config';
import {TaskCond} from '#/data/EventNames';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {checkDir, getWritablePath, unlinkIfExists} from '#/utils/FileUtils';
import {Log} from '#/utils/LogUtils';
import {logFailure} from '#/utils/logFailure';
import {DownloadManager} from './DownloadManager';
import {EnvManager} from './env/EnvManager';
import {TaskManager} from './TaskManager';

/** A look-up that fails must not end the check: a broken resolver is what the fallback is for. */
async function lookUp(host: string) {
  const addresses = await askPhone(() => ZorNativeModule?.queryIpByHostName?.(host));
  return `${host} : ${addresses ?? 'none'}`;
}

async function readCdnHealth() {
  const filePath = getWritablePath('temp/health.txt');
  await checkDir(getWritablePath('temp'));
  // An existing file would be taken without a download.
  await unlinkIfExists(filePath);
  await DownloadManager.getInstance().downloadFile({
    url: `${settings.cdn.default}static/health.txt`,
    filePath,
    md5: '',
  });
  return blob.fs.readFile(filePath, 'utf8');
}

const readApiHealth = async () => (await fetch(`${Config.NEW_SERVICE_DOMAIN}/health`)).text();

async function probe(host: 'cdn' | 'api', readHealth: () => Promise<string>) {
  try {
    return (await readHealth()).trim() === 'ok';
  } catch (error) {
    Log.d('DnsManager', `checkNet ${host} error: `, error);
    return false;
  }
}

/** False as soon as one probe fails, without waiting for the other. */
const allPass = (probes: Promise<boolean>[]) =>
  new Promise<boolean>(resolve => {
    for (const each of probes) void each.then(isOk => isOk || resolve(false));
    void Promise.all(probes).then(results => resolve(results.every(Boolean)));
  });

async function checkHosts() {
  if (!ZorNativeModule?.queryIpByHostName) return;
  if (isOffline(await readNetwork())) return;
  AnalyticsModule.trackDebug(`debug DNS, ${await lookUp(settings.hosts.api)}, ${await lookUp(settings.hosts.cdn)}`);
  if (!DnsModule?.switchHttpDns) return;

  const firstCdn = probe('cdn', readCdnHealth);
  const firstApi = probe('api', readApiHealth);
  if (await allPass([firstCdn, firstApi])) return AnalyticsModule.trackDebug('local dns is work');

  AnalyticsModule.trackDebug('local dns is not work,open httpDns start');
  DnsModule.switchHttpDns(true);
  AnalyticsModule.trackDebug('open httpDns end');
  // Started earlier, the CDN probe would join the first one's download, which still uses the system's resolver.
  const secondCdn = firstCdn.then(() => probe('cdn', readCdnHealth));
  const secondApi = probe('api', readApiHealth);
  if (await allPass([secondCdn, secondApi])) return AnalyticsModule.trackDebug('httpDns is work');

  AnalyticsModule.trackDebug('httpDns is not work,back to local dns');
  DnsModule.switchHttpDns(false);
  // The API host fails with both resolvers: from now on the app may change to the second host.
  if (!(await firstApi) && !(await secondApi)) EnvManager.getInstance().isMayBeNeedChangeDamainName = true;
}

/** Checks at launch that the API and the CDN can be reached, and falls back to HTTP DNS if they can't. */
export class DnsManager {
  static readonly getInstance = once(() => new DnsManager());

  /** Returns at once. The results are "debug" events. */
  check() {
    void logFailure('DnsManager check', checkHosts);
  }
}

TaskManager.getInstance().registerTask(
  TaskCond.AppLaunch,
  () => {
    if (platform.name !== 'harmony') DnsManager.getInstance().check();
  },
  {debugName: 'DnsManager'},
);
