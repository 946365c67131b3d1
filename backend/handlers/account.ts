import {randomBytes} from 'node:crypto';
import {isNil, omitBy} from 'es-toolkit';
import {headPictureName} from '../../src/common/rules/avatar';
import {type ContactKind, isEmail, normalize} from '../../src/common/rules/contact';
import type {UserInfoChange} from '../../src/data/types/account';
import {Refusal, type Context, type Handler} from '../Context';
import {joinAccounts, nextSubid} from '../joinAccounts';
import {hashPassword, isPassword, readPassword} from '../keys';
import {welcome} from '../ledger';
import type {Account, Kid, Session} from '../store';
import {addToken, syncFamily} from '../tasks';

const random = (bytes: number) => randomBytes(bytes).toString('base64url');

/**
 * Letters, digits, "-" and "_", because tokens are used in addresses. All tokens of a phone have the same prefix, as
 * each kid of the signed-in account has its own token there.
 */
const newToken = (phone = random(9)) => phone + random(18);
const PHONE_LENGTH = 12;

const phoneOf = ({token = ''}: Context) => token.slice(0, PHONE_LENGTH);

function tokenFor(context: Context, kid: Kid) {
  const phone = phoneOf(context);
  const known = kid.tokens.find(token => token.startsWith(phone));
  const token = known ?? newToken(phone);
  if (!known) addToken(context.store, kid, token);
  return token;
}

export type SignedIn = Session & {token: string};

export function addGuest({store, language}: Context): SignedIn {
  const token = newToken();
  const number = store.accounts.length;
  const name = language === 'zh' ? '小兔' : 'Rabbit';
  const kid: Kid = {subid: 1, nickname: `${name}${1000 + number}`, tokens: [token], records: {}};
  const account: Account = {
    user_code: randomBytes(8).toString('hex'),
    doduva_id: 10_000_000 + number,
    created: store.now,
    kids: [kid],
  };
  store.add(account);
  return {account, kid, token};
}

function signIn({store}: Context, account: Account): SignedIn {
  const token = newToken();
  const kid = account.kids[0]!;
  addToken(store, kid, token);
  return {account, kid, token};
}

/** The session of the request, if it belongs to a guest. */
function guestOf({store, token}: Context): SignedIn | undefined {
  const session = token ? store.session(token) : undefined;
  const isGuest = session && !session.account.email && !session.account.phone;
  return token && isGuest ? {...session, token} : undefined;
}

/**
 * Signs in to a known account. Otherwise turns the requesting guest into the new account, with all of the guest's data.
 */
export const enter = (context: Context, known?: Account) =>
  known ? signIn(context, known) : (guestOf(context) ?? addGuest(context));

/**
 * Signs in a parent who has proven to own all of these accounts: they become one. So does the account of the device's
 * maker under which the kid has played so far, unless the parent already has another one of that maker. A kid who
 * moves to the account stays signed in.
 */
export function enterOwned(context: Context, [known, ...others]: Account[]): SignedIn {
  if (!known) return enter(context);
  const {store, token = ''} = context;
  const asking = guestOf(context)?.account;
  if (asking?.lenovo_openid && !known.lenovo_openid) others.push(asking);
  for (const other of others) joinAccounts(context, known, other);
  const session = store.session(token);
  // The maker's account also if it has joined before, because the first reply may be lost.
  const hasMoved = others.length > 0 || Boolean(known.lenovo_openid);
  return hasMoved && session?.account === known ? {...session, token} : enter(context, known);
}

const userInfo = ({account, kid}: Session) => ({
  ...kid.profile,
  is_parent_end_user: Boolean(account.is_bound),
  is_binding_fuwuhao: Boolean(account.is_bound),
  is_follow_fuwuhao: Boolean(account.is_bound),
  headimgurl: headPictureName(kid.worn ?? []),
  nickname: kid.nickname,
  doduva_id: account.doduva_id,
  subid: kid.subid,
});

const character = (account: Account, kid: Kid, context: Context) => ({
  user_token: tokenFor(context, kid),
  subid: kid.subid,
  user_info: userInfo({account, kid}),
});

/** Letters, digits and what stands between them. */
const goodName = /^[\p{L}\p{M}\p{N} '’·.\-_]*$/u;
function checkName(name: string | null | undefined) {
  if (name && !goodName.test(name)) throw new Refusal(1111);
}

type Change = Omit<UserInfoChange, 'kidId'> & {update_subid?: number};

type NewKid = {nickname?: string; level?: number; child_grade?: number};

type EmailLogin = {email: string; password: string; is_register?: boolean};

export const fields: Record<string, Handler> = {
  userInfo: (_, context) => userInfo(context.session()),

  /** Updates the profile of the signed-in kid, or with `update_subid` of another kid of the account. */
  setUserInfo({update_subid, nickname, ...profile}: Change, context) {
    checkName(nickname);
    const {account, kid: own} = context.session();
    const kid = update_subid ? account.kids.find(({subid}) => subid === update_subid) : own;
    if (!kid) throw new Refusal(1401);
    const shown = () => JSON.stringify([kid.nickname, kid.profile?.child_grade]);
    const before = shown();
    kid.nickname = nickname ?? kid.nickname;
    kid.profile = {...kid.profile, ...omitBy(profile, isNil)};
    if (shown() !== before) syncFamily(context, account);
    return {status: true};
  },

  characterList(_, context) {
    const {account} = context.session();
    return account.kids.map(kid => character(account, kid, context));
  },

  /** For the app's settings. A guest has none. */
  account(_, context) {
    const {phone, email, lenovo_openid} = context.session().account;
    return phone || email ? {phone, email, lenovo_openid, is_registered: true} : null;
  },

  addCharacter({nickname = '', ...profile}: NewKid, context) {
    checkName(nickname);
    const {account} = context.session();
    const kid: Kid = {subid: nextSubid(account), nickname, profile, tokens: [], records: {}};
    account.kids.push(kid);
    syncFamily(context, account);
    return {character: character(account, kid, context)};
  },

  /** Never deletes the first kid or the one that sends the request. */
  deleteCharacter({del_subid}: {del_subid: number}, context) {
    const {account, kid: own} = context.session();
    const left = account.kids.filter(({subid}) => subid !== del_subid || subid === 1 || subid === own.subid);
    const status = left.length < account.kids.length;
    account.kids = left;
    if (status) syncFamily(context, account);
    return {status};
  },

  whiteListStatus(_, {store, token}) {
    const isListed = Boolean(token && store.session(token)?.account.white_list);
    return {is_level_unlock: isListed, is_home_level_unlock: isListed, is_demo_unlock: isListed};
  },

  setUserJpushId(_, context) {
    context.session();
    return {status: true};
  },

  /** Data of an ad campaign. It is only shown in the list of requests. */
  trackAdData(_, context) {
    context.session();
    return {status: true};
  },

  loginEmail({email: address, password, is_register}: EmailLogin, context) {
    const {store} = context;
    const email = normalize.email(address);
    const typed = readPassword(password, store.now);
    const accounts = store.accountsOf('email', email);
    const isKnown = accounts.length > 0;
    if (is_register && isKnown) throw new Refusal(1403);
    if (is_register && !isEmail(email)) throw new Refusal(3001);
    if (!is_register && !isKnown) throw new Refusal(1401);
    const owned = accounts.filter(account => account.password && isPassword(typed, account.password));
    if (isKnown && !owned.length) throw new Refusal(1208);

    const session = enterOwned(context, owned);
    if (!isKnown) {
      Object.assign(session.account, {email, password: hashPassword(typed)});
      welcome(session.kid, store.now);
    }
    return {
      user: {user_code: session.account.user_code, user_token: session.token},
      account: {email, phone: '', is_registered: true, is_account_existed: isKnown},
      user_info: userInfo(session),
    };
  },

  /** Signs the phone out of all kids of the account. */
  deleteToken(_, context) {
    const {account} = context.session();
    const phone = phoneOf(context);
    for (const kid of account.kids) kid.tokens = kid.tokens.filter(token => !token.startsWith(phone));
    return {status: true};
  },
};

/** `prize`: for an account that is new. */
export const loginRecord = (session: SignedIn, isKnown: boolean, prize?: object) => ({
  user_code: session.account.user_code,
  user_token: session.token,
  subid: session.kid.subid,
  phone: session.account.phone ?? '',
  email: session.account.email ?? '',
  is_registered_user: Boolean(session.account.phone ?? session.account.email),
  is_account_existed: isKnown,
  prize,
  user_info: userInfo(session),
});

/** Logs in a parent who has proven to own the phone number or address. */
export function logIn(context: Context, kind: ContactKind, contact: string) {
  const accounts = context.store.accountsOf(kind, contact);
  const session = enterOwned(context, accounts);
  session.account[kind] = contact;
  // Anyone can register an address, so the password of a joined account may be a stranger's.
  if (accounts.length > 1) delete session.account.password;
  const isKnown = accounts.length > 0;
  return loginRecord(session, isKnown, isKnown ? undefined : welcome(session.kid, context.store.now));
}

export const paths: Record<string, Handler> = {
  /** Always a new one: a device id is no password. */
  register_guest: (_, context) => loginRecord(addGuest(context), false),

  /** The token carries the phone number, which the carrier has confirmed. */
  geetest_onelogin({token = ''}: {token?: string}, context) {
    const phone = /^phone-(\d+)$/.exec(token)?.[1];
    if (!phone) throw new Refusal(3001);
    return logIn(context, 'phone', normalize.phone(phone));
  },

  get_user_info: (_, context) => ({nickname: context.session().kid.nickname}),
};
