import {randomInt} from 'node:crypto';
import {Refusal, type Context, type Handler} from '../Context';
import {welcome} from '../ledger';
import {enter, loginRecord, type SignedIn} from './account';

/** In ms. */
const CODE_LIFE = 10 * 60_000;

type Contact = {phone?: string; email?: string};
type Proof = Contact & {code?: string};

const forms = {phone: /^(1\d{10}|\+\d{6,20})$/, email: /^[^@\s]+@[^@\s]+\.[^@\s]+$/};

function readContact(contact: Contact) {
  const kind = contact.phone ? 'phone' : 'email';
  const to = contact[kind];
  if (typeof to !== 'string' || !forms[kind].test(to)) throw new Refusal(1101);
  return {kind, to} as const;
}

/** Checks the code, which can be used only once. */
function redeem(proof: Proof, {store}: Context) {
  const contact = readContact(proof);
  const sent = store.codes.get(contact.to);
  if (!sent || sent.code !== proof.code || store.now - sent.at > CODE_LIFE) throw new Refusal(1207);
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
    const code = String(randomInt(10_000)).padStart(4, '0');
    store.codes.set(to, {code, at: store.now});
    store.send(
      to,
      language === 'zh' ? `验证码 ${code}，十分钟内有效。` : `Your code is ${code}. It is valid for ten minutes.`,
    );
    return 'ok';
  },

  code_login(proof: Proof, context) {
    const {kind, to} = redeem(proof, context);
    const known = context.store.find(account => account[kind] === to);
    const session = enter(context, known);
    session.account[kind] = to;
    return loginRecord(session, Boolean(known), known ? undefined : welcome(session.kid, context.store.now));
  },
};

export const fields: Record<string, Handler> = {
  /** Only with the code that was sent to the account's own number. The number can then make a new account. */
  deleteUserAccountPhone({phone, validation_code}: {phone: string; validation_code: string}, context) {
    const {account} = context.session();
    if (!phone || account.phone !== phone) return {status: false};
    redeem({phone, code: validation_code}, context);
    context.store.remove(account);
    return {status: true};
  },

  /** The token carries the id, which the maker has confirmed. */
  loginLenovo({token}: {token?: string}, context) {
    const id = /^lenovo-(\w+)$/.exec(token ?? '')?.[1];
    if (!id) throw new Refusal(3001);
    const known = context.store.find(account => account.lenovo_openid === id);
    const session = enter(context, known);
    session.account.lenovo_openid = id;
    return makerLogin(session, Boolean(known));
  },

  /** Where the number has an account already, the maker's id leads there from now on. */
  bindLenovoToPhone(proof: Proof, context) {
    const {account: own} = context.session();
    const id = own.lenovo_openid;
    const known = context.store.find(({phone}) => Boolean(phone) && phone === proof.phone);
    if (id && known?.lenovo_openid && known.lenovo_openid !== id) throw new Refusal(1000);
    const {to} = redeem(proof, context);
    const session = enter(context, known);
    delete own.lenovo_openid;
    session.account.lenovo_openid ??= id;
    session.account.phone = to;
    if (!known) welcome(session.kid, context.store.now);
    return makerLogin(session, Boolean(known));
  },
};
