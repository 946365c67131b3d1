// The log of the app's start. Each line has the id of the install and the time that the app has been in the foreground.
import {AppState, type AppStateStatus} from 'react-native';
import {noop} from 'es-toolkit';
import {ThinkingDataModule} from '../../modules/ThinkingDataModule';
import {LOG_APP_NAME} from '../constants';
import {platform} from '../platform';
import {settings} from '../settings';
import {storage} from '../storege';

/** When the start-up package loaded, in ms since the epoch. */
const startTimeStamp = Date.now();
let lastState: AppStateStatus = 'active';
let leftAt = 0;
let timeInBackground = 0;

AppState.addEventListener('change', state => {
  if (state === 'active') {
    if (lastState !== 'active') timeInBackground += Date.now() - leftAt;
  } else if (lastState !== 'background') {
    leftAt = Date.now();
  }
  lastState = state;
});

export const getStartTimeStamp = () => startTimeStamp;
export const getElapsedTimeBySecond = () => (Date.now() - startTimeStamp - timeInBackground) / 1000;

const CLIENT_LOG_ID_KEY = 'store_rn_update_client_log_id';
let clientLogId = '';

/** Created once per install. */
export function _checkClientLogId() {
  clientLogId ||= storage.getString(CLIENT_LOG_ID_KEY) ?? '';
  if (clientLogId) return;
  clientLogId = `${platform.name}-${Date.now()}-${Math.floor(Math.random() * 10_000)}`;
  storage.set(CLIENT_LOG_ID_KEY, clientLogId);
}

/** Empty until the first update check. */
export const getClientLogId = () => clientLogId;

/** The log store takes the values literally, so only characters that would cut the line off are escaped. */
const escape = (value: unknown) => String(value).replace(/[%&#+\r\n]/g, encodeURIComponent);

/** Sends a line to the console, the analytics service and the remote log. It is not sent again after a failure. */
export function log(reason: string) {
  console.log(reason);
  const known = {my_client_log_id: clientLogId, elapsedTime: getElapsedTimeBySecond()};
  ThinkingDataModule?.track?.({eventName: 'debug', properties: {fail_reason: reason, ...known}}).catch(noop);

  const line = {app: LOG_APP_NAME, fail_reason: reason, time: Date.now(), ...known};
  const query = Object.entries(line).map(([key, value]) => `&${key}=${escape(value)}`);
  fetch(`${settings.log}/logstores/log_web/track?APIVersion=0.6.0${query.join('')}`, {
    headers: {'Content-Type': 'application/json'},
  }).then(({status}) => console.log('Update log res.status : ', status, reason), noop);
}

export const logStart = () => log('Update logic start');
export const logEnd = () => log('Update logic end');
