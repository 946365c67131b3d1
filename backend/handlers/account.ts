import {randomBytes} from 'node:crypto';
import {isNil, omitBy} from 'es-toolkit';
import type {UserInfoChange} from '../../src/data/types/account';
import {Refusal, type Context, type Handler} from '../Context';
import {hashPassword, isPassword, readPassword} from '../keys';
import type {Account, Kid, Session, Store} from '../store';

/** Letters, digits, "-" and "_": tokens travel in addresses. */
const newToken = () => randomBytes(24).toString('base64url');

type SignedIn = Session & {token: string};

function addGuest(store: Store): SignedIn {
  const token = newToken();
  const kid: Kid = {subid: 1, nickname: '', tokens: [token], records: {}};
  const account: Account = {
    user_code: randomBytes(8).toString('hex'),
    doduva_id: 10_000_000 + store.accounts.length,
    created: store.now,
    kids: [kid],
  };
  store.add(account);
  return {account, kid, token};
}

function signIn(account: Account): SignedIn {
  const token = newToken();
  const kid = account.kids[0]!;
  kid.tokens.push(token);
  return {account, kid, token};
}

/** Whoever asks, while it is a guest. */
function guestOf({store, token}: Context): SignedIn | undefined {
  const session = token ? store.session(token) : undefined;
  return token && session && !session.account.email ? {...session, token} : undefined;
}

const userInfo = ({account, kid}: Session) => ({
  ...kid.profile,
  nickname: kid.nickname,
  doduva_id: account.doduva_id,
  subid: kid.subid,
});

type Change = Omit<UserInfoChange, 'kidId'> & {update_subid?: number};

type EmailLogin = {email: string; password: string; is_register?: boolean};

export const fields: Record<string, Handler> = {
  userInfo: (_, context) => userInfo(context.session()),

  /** Of the kid who asks, or of another one of the account. */
  setUserInfo({update_subid, nickname, ...profile}: Change, context) {
    const {account, kid: own} = context.session();
    const kid = update_subid ? account.kids.find(({subid}) => subid === update_subid) : own;
    if (!kid) throw new Refusal(1401);
    kid.nickname = nickname ?? kid.nickname;
    kid.profile = {...kid.profile, ...omitBy(profile, isNil)};
    return {status: true};
  },

  /** A new address turns the guest who asks into the account, with all that the guest has done. */
  loginEmail({email, password, is_register}: EmailLogin, context) {
    const {store} = context;
    const typed = readPassword(password, store.now);
    const known = store.find(account => account.email === email);
    if (is_register && known) throw new Refusal(1403);
    if (is_register && !/^[^@\s]+@[^@\s]+\.[^@\s]+$/.test(email)) throw new Refusal(3001);
    if (!is_register && !known) throw new Refusal(1401);
    if (known && !isPassword(typed, known.password ?? '')) throw new Refusal(1208);

    const session = known ? signIn(known) : (guestOf(context) ?? addGuest(store));
    if (!known) Object.assign(session.account, {email, password: hashPassword(typed)});
    return {
      user: {user_code: session.account.user_code, user_token: session.token},
      account: {email, phone: '', is_registered: true, is_account_existed: Boolean(known)},
      user_info: userInfo(session),
    };
  },

  deleteToken(_, context) {
    const {kid} = context.session();
    kid.tokens = kid.tokens.filter(token => token !== context.token);
    return {status: true};
  },
};

export const paths: Record<string, Handler> = {
  /** Always a new one: a device id is no password. */
  register_guest(_, {store}) {
    const session = addGuest(store);
    return {
      user_code: session.account.user_code,
      user_token: session.token,
      subid: session.kid.subid,
      phone: '',
      email: '',
      is_registered_user: false,
      is_account_existed: false,
      user_info: userInfo(session),
    };
  },
};
