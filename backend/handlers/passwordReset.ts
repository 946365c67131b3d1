import {createHash, randomBytes} from 'node:crypto';
import {normalize} from '../../src/common/rules/contact';
import {Refusal, type Handler} from '../Context';
import {hashPassword} from '../keys';

/** In ms. */
const PAUSE_BETWEEN_MAILS = 60_000;
const LINK_LIFE = 3600_000;
const MIN_PASSWORD_LENGTH = 6;

const hashOf = (secret: string) => createHash('sha256').update(secret).digest('hex');

export const fields: Record<string, Handler> = {
  /** The secret is sent only by mail, because the request may not come from the owner of the address. */
  sendResetPasswdEmail({email: typed}: {email: string}, {store, origin}) {
    const email = normalize.email(typed);
    const [account] = store.accountsOf('email', email);
    if (!account) throw new Refusal(1401);
    if (account.reset && store.now - account.reset.at < PAUSE_BETWEEN_MAILS) throw new Refusal(1301);
    const secret = randomBytes(24).toString('base64url');
    account.reset = {at: store.now, hash: hashOf(secret)};
    store.send(email, `Choose a new password within an hour: ${origin}/https-web/reset/#${secret}`);
    return {status: true};
  },
};

export const paths: Record<string, Handler> = {
  /** Called by the page behind the link, which can be used once. */
  reset_password({reset_token, password}: Record<string, unknown>, {store}) {
    if (typeof password !== 'string' || password.length < MIN_PASSWORD_LENGTH) throw new Refusal(1208);
    const hash = hashOf(String(reset_token));
    const account = store.find(({reset}) => reset?.hash === hash && store.now - reset.at < LINK_LIFE);
    if (!account?.reset) throw new Refusal(1207);
    for (const owned of store.accountsOf('email', normalize.email(account.email ?? ''))) {
      owned.password = hashPassword(password);
      // Anyone can register an address, so a session may be a stranger's.
      for (const kid of owned.kids) kid.tokens = [];
    }
    account.reset = {at: account.reset.at};
    return 'ok';
  },
};
