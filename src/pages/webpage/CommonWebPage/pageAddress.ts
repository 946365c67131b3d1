import {settings} from '../../../../common/settings';
import {Config} from '#/common/Config';
import {H5DebugEnv} from '#/data/Enumerations';
import {EnvManager} from '#/managers/env/EnvManager';
import {originOf} from '#/utils/isOwnOrigin';
import {maskSecrets} from '#/utils/maskSecrets';

const DEBUG_PATH = 'test/h5_debug';

/** A developer's server knows pages by their folder: "a/a.html" and "a/index.html" are "a". */
const tidy = (address: string) =>
  address
    .replace('.html', '')
    .replace('index?', '?')
    .replace(/\/([^/]+)\/\1/, '/$1')
    .replace(/\.html$/, '');

/** On the developer's machine, directly or through the app's server. `rest` follows the base path. */
function localAddress(rest: string, lines: string[]) {
  const env = EnvManager.getInstance();
  const [ip, port] = [env.getLocalIpStr(), env.getLocalPortStr()];
  const isProxied = env.isOpenH5ProxyDebug();
  if (isProxied) lines.push('H5ProxyDebug:true');
  lines.push(`ip:${ip}`, `port:${port}`, `proxy_base_url:${DEBUG_PATH}`);
  const proxy = `&proxy_ip=${ip}&proxy_port=${port}&proxy_base_url=${encodeURIComponent(DEBUG_PATH)}`;
  return tidy(
    isProxied ? `${originOf(settings.api)}/${DEBUG_PATH}${rest}${proxy}` : `http://${ip}:${port}/${DEBUG_PATH}${rest}`,
  );
}

/** Returns the address to debug, and adds a line to `lines` for each change. */
function debugAddress(source: string, lines: string[]) {
  const env = EnvManager.getInstance();
  let address = `${source}${source.includes('?') ? '&' : '?'}tt=${Date.now()}`;
  if (env.isOpenVConsoleDebug()) {
    address += '&isOpenVConsoleDebug=true';
    lines.push('vConsole:true');
  }
  if (env.isOpenH5RemoteDebug()) lines.push('remoteDebug(android):true');

  const basePath = env.getBasePathStr();
  const at = address.indexOf(basePath);
  if (at < 0) return address;
  const kind = env.getH5DebugEnvType();
  lines.push(`basePath:${basePath}`, `env:${kind}`);
  if (kind === H5DebugEnv.preRelease) address = address.replace('/landing/', '/prerelease/');
  if (kind === H5DebugEnv.custom) address = localAddress(address.slice(at + basePath.length), lines);
  lines.push(maskSecrets(address));
  console.log('CommonWebPage uri : ', maskSecrets(address));
  return address;
}

/** Callers use addresses of the default CDN; pages are loaded from the chosen one. `debugText` is empty for users. */
export function pageAddress(source: string) {
  const env = EnvManager.getInstance();
  const lines: string[] = [];
  const isDebugged = env.isOpenH5Debug();
  const address = isDebugged ? debugAddress(source, lines) : source;
  const isCustom = env.getH5DebugEnvType() === H5DebugEnv.custom;
  return {
    address: isCustom ? address : address.replace(settings.cdn.default, Config.CDN_URL),
    debugText: isDebugged ? ['', ...lines, ''].join('\n') : '',
  };
}
