// The app's own server records the devices whose activation the ad platforms have counted.
import {Config_Release} from '#/common/Config';
import {ask, describeFailure} from './request';

/** The server takes the id as it is, not encoded. */
const postForm = (address: string, name: string, oaid: string) =>
  ask(address, {
    method: 'POST',
    headers: {'Content-Type': 'application/x-www-form-urlencoded'},
    body: `${name}=${oaid}`,
  });

/** Both calls go to the release server from every environment. */
export async function isFirstActivation(oaid: string) {
  const reply: {status_code?: number} | null = JSON.parse(
    await postForm(`${Config_Release.en.NEW_SERVICE_DOMAIN}/ad/distinct`, 'idfa', oaid),
  );
  return reply?.status_code === 1;
}

/** Not awaited, and the reply is ignored. */
export function noteActivation(oaid: string) {
  postForm(`${Config_Release.zh.NEW_SERVICE_DOMAIN}/ad/app_activation`, 'id', oaid).catch((reason: unknown) =>
    console.warn('The activation is not noted : ', describeFailure(reason)),
  );
}
