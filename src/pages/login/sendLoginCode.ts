import {FunService} from '#/service/FunService';
import {logFailure} from '#/utils/logFailure';

/** Seconds until a new code can be requested. */
export const CODE_WAIT = 60;

/** Requests a login code. Resolves to whether it was sent to this phone number or e-mail address. */
export async function sendLoginCode(contact: Parameters<FunService['sendCode']>[0]) {
  const reply = await logFailure('Sending the code', () => FunService.getInstance().sendCode(contact));
  return String(reply?.data).toLowerCase() === 'ok';
}
