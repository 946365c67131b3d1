import {Env} from '#/data/Enumerations';
import {settings} from '../../common/settings';

const shared = {
  ALI_LOG_URL: `${settings.log}/logstores/log_web/track?APIVersion=0.6.0`,
  /** These two end with "/". */
  CROP_OSS_DOMAIN: settings.files,
  CDN_URL: settings.cdn.default,
  /** Request timeout, in ms. */
  TIMEOUT: 8000,
  UPLOADTIMEOUT: 30_000,
};

/** REST paths are appended to `NEW_SERVICE_DOMAIN`. */
const api = (base: string) => ({NEW_SERVICE_DOMAIN: base, GRAPHQL_SERVICE_DOMAIN: `${base}/graphql/v1`});
const testHosts = {LECTURE_DOMAIN: settings.testLecture, PK_DOMAIN: settings.testPk};
const cdn = {CDN_URL: settings.cdn.default};

export const Config_Test = {...api(settings.testApi), ...testHosts, zh: cdn, en: cdn};
export const Config_PreRelease = {...api(`${settings.api}/test`), ...testHosts, zh: cdn, en: cdn};
export const Config_Release = {
  LECTURE_DOMAIN: settings.lecture,
  PK_DOMAIN: settings.pk,
  zh: {...api(`${settings.api}/cn`), ...cdn},
  en: {...api(`${settings.api}/3.0`), ...cdn},
};

const tables = {
  [Env.release]: Config_Release,
  [Env.preRelease]: Config_PreRelease,
  [Env.develop]: Config_Test,
  [Env.custom]: Config_Test,
};

/** Addresses and time-outs, to be read at each use: they change while the app runs. */
export const Config = {...shared} as typeof shared & typeof testHosts & ReturnType<typeof api>;

let currentEnv: Env = Env.release;
/** For modules that must not import `EnvManager`, which sets the environment through `change_api`. */
export const isReleaseEnv = () => currentEnv === Env.release;

/**
 * Sets the addresses. The first call is in the phase `AppLaunch`; before it, the API has no address. Empty custom
 * addresses change nothing.
 */
export function change_api(
  isChinese: boolean,
  env: Env,
  host: string,
  customJsonUrl: string,
  customGraphQLUrl: string,
  customPkUrl: string,
) {
  currentEnv = env;
  if (env === Env.custom) {
    Config_Test.NEW_SERVICE_DOMAIN = customJsonUrl || Config_Test.NEW_SERVICE_DOMAIN;
    Config_Test.GRAPHQL_SERVICE_DOMAIN = customGraphQLUrl || Config_Test.GRAPHQL_SERVICE_DOMAIN;
    Config_Test.PK_DOMAIN = customPkUrl || Config_Test.PK_DOMAIN;
  }
  const {zh, en, ...addresses} = tables[env];
  Object.assign(Config, shared, addresses, isChinese ? zh : en);
  // Only the Chinese release has a second host.
  if (isChinese && env === Env.release) Object.assign(Config, api(`${host}/cn`));
}
