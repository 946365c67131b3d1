import {randomInt} from 'node:crypto';
import {isEmail, isPhone, normalize} from '../../src/common/rules/contact';
import {Refusal, type Context, type Handler} from '../Context';
import {welcome} from '../ledger';
import {addGuest, enter, enterOwned, logIn, loginRecord, type SignedIn} from './account';

/** In ms. */
const CODE_LIFE = 10 * 60_000;
const MAX_WRONG_TRIES = 5;
/** Of all codes of a phone number or address, or new codes would allow any number of tries. */
const MAX_WRONG_TRIES_A_DAY = 50;
const DAY = 86_400_000;

type Contact = {phone?: string; email?: string};
type Proof = Contact & {code?: string};

const isValid = {phone: isPhone, email: isEmail};

function readContact(contact: Contact) {
  const kind = contact.phone ? 'phone' : 'email';
  const to = normalize[kind](String(contact[kind]));
  if (!isValid[kind](to)) throw new Refusal(1101);
  return {kind, to} as const;
}

/** Checks the code, which can be used only once, and ends after a few wrong tries. */
function redeem(proof: Proof, {store}: Context) {
  const contact = readContact(proof);
  const sent = store.codes.get(contact.to);
  if (!sent || store.now - sent.at > CODE_LIFE) throw new Refusal(1207);
  const isRight = sent.code === proof.code;
  if (!isRight && sent.wrongTries < MAX_WRONG_TRIES) sent.wrongTries++;
  if (sent.wrongTries >= MAX_WRONG_TRIES) throw new Refusal(1301);
  if (!isRight) throw new Refusal(1207);
  store.codes.delete(contact.to);
  return contact;
}

/** An account without a phone number, opened through the device's maker, does not count as registered yet. */
function makerLogin(session: SignedIn, isKnown: boolean) {
  const {user_code, user_token, user_info, is_registered_user, ...account} = loginRecord(session, isKnown);
  const {created, lenovo_openid} = session.account;
  return {
    user: {user_code, user_token, create_timestamp: created},
    account: {...account, is_registered: is_registered_user, lenovo_openid},
    user_info,
    is_first_login: !isKnown,
  };
}

export const paths: Record<string, Handler> = {
  /** A new code takes the place of the one before. */
  send_code(contact: Contact, {store, language}) {
    const {to} = readContact(contact);
    const last = store.codes.get(to);
    const earlierTries = last && store.now - last.at < DAY ? last.earlierTries + last.wrongTries : 0;
    if (earlierTries >= MAX_WRONG_TRIES_A_DAY) throw new Refusal(1301);
    const code = String(randomInt(10_000)).padStart(4, '0');
    store.codes.set(to, {code, at: store.now, wrongTries: 0, earlierTries});
    store.send(
      to,
      language === 'zh' ? `验证码 ${code}，十分钟内有效。` : `Your code is ${code}. It is valid for ten minutes.`,
    );
    return 'ok';
  },

  code_login(proof: Proof, context) {
    const {kind, to} = redeem(proof, context);
    return logIn(context, kind, to);
  },
};

export const fields: Record<string, Handler> = {
  /** Only with the code that was sent to the account's own number. The number can then make a new account. */
  deleteUserAccountPhone({phone, validation_code}: {phone: string; validation_code: string}, context) {
    const {account} = context.session();
    if (!account.phone || normalize.phone(account.phone) !== normalize.phone(phone)) return {status: false};
    redeem({phone, code: validation_code}, context);
    context.store.remove(account);
    return {status: true};
  },

  /** The token carries the id, which the maker has confirmed. */
  loginLenovo({token}: {token?: string}, context) {
    const id = /^lenovo-(\w+)$/.exec(token ?? '')?.[1];
    if (!id) throw new Refusal(3001);
    const known = context.store.find(account => account.lenovo_openid === id);
    const entered = enter(context, known);
    // The requesting kid can belong to another account of this maker, and stays there.
    const session = (entered.account.lenovo_openid ?? id) === id ? entered : addGuest(context);
    session.account.lenovo_openid = id;
    return makerLogin(session, Boolean(known));
  },

  /** If the number already has an account, the kids of the maker's account join it, and its id leads there. */
  bindLenovoToPhone(proof: Proof, context) {
    const id = context.session().account.lenovo_openid;
    const {to} = redeem(proof, context);
    const accounts = context.store.accountsOf('phone', to);
    if (id && accounts.some(({lenovo_openid}) => lenovo_openid && lenovo_openid !== id)) throw new Refusal(1000);
    const session = enterOwned(context, accounts);
    session.account.phone = to;
    if (!accounts.length) welcome(session.kid, context.store.now);
    return makerLogin(session, accounts.length > 0);
  },
};
