/// <reference types="node" />
// The ad platforms of four app stores, which accept only reports that are right in every byte, and the server's own
// list of counted devices.
import {createDecipheriv, createHash} from 'node:crypto';
import type {FastifyInstance} from 'fastify';
import {settings} from '../common/settings';
import type {Store} from './store';

const {xiaomi, oppo, vivo, tencent} = settings.ads;
const PACKAGE = 'com.quellan.trovane';

const md5 = (text: string) => createHash('md5').update(text).digest('hex');
const isMd5 = (text: unknown) => /^[\da-f]{32}$/.test(String(text));
const isTime = (value: unknown) => /^\d{13}$/.test(String(value));
const hasMembers = (record: object, ...names: string[]) => Object.keys(record).join() === names.join();

/** The first fault that a platform finds in a report; empty if it accepts the report. */
type Check = string | false | undefined;
type Query = Record<string, string | undefined>;

/** Identifies a device by its id, or without one by its address and browser. */
const known = /^(oaid=[^&]+&conv_time=\d{13}&client_ip=[^&]+|conv_time=\d{13}&client_ip=[^&]+&ua=[^&]+)$/;

function checkXiaomi({appId, info = '', conv_type = '', customer_id}: Query): Check {
  const keys = Object.entries(xiaomi.conversions).find(([name]) => name === conv_type)?.[1];
  if (!keys) return 'conv_type';
  const data = Buffer.from(info, 'base64')
    .map((byte, i) => byte ^ keys.encrypt_key.charCodeAt(i % keys.encrypt_key.length))
    .toString();
  const [, properties = '', sign] = /^(.*)&sign=([^&]*)$/.exec(data) ?? [];
  return (
    (appId !== xiaomi.XIAOMI_APP_ID && 'appId') ||
    (customer_id !== xiaomi.XIAOMI_CUSTOMER_ID && 'customer_id') ||
    (!known.test(properties) && 'info') ||
    (sign !== md5(`${keys.sign_key}&${encodeURIComponent(properties)}`) && 'sign')
  );
}

function checkOppo(text: string, {timestamp, signature}: Query): Check {
  const body = JSON.parse(text);
  const names = ['ouId', 'timestamp', 'pkg', 'dataType', 'channel', 'type', 'ascribeType'];
  try {
    const key = Buffer.from(oppo.OPPO_OUID_KEY, 'base64');
    const decipher = createDecipheriv('aes-128-ecb', key, null);
    decipher.update(body.ouId, 'base64');
    decipher.final();
  } catch {
    return 'ouId';
  }
  return (
    (!hasMembers(body, ...names, ...(body.dataType === 8 ? ['customType'] : [])) && 'members') ||
    (body.pkg !== PACKAGE && 'pkg') ||
    (!(isTime(timestamp) && timestamp === String(body.timestamp)) && 'timestamp') ||
    (signature !== md5(text + timestamp + oppo.OPPO_SIGN_SALT) && 'signature')
  );
}

const checkCall = ({access_token, timestamp, nonce}: Query, token: string): Check =>
  (access_token !== token && 'access_token') || (!(isTime(timestamp) && timestamp === nonce) && 'timestamp');

function checkVivo(text: string, query: Query): Check {
  const body = JSON.parse(text);
  const isItem = ({cvType, userIdType, userId, cvTime}: Record<string, unknown>) =>
    typeof cvType === 'string' && userIdType === 'OAID' && typeof userId === 'string' && isTime(cvTime);
  return (
    checkCall(query, vivo.VIVO_ACCESS_TOKEN) ||
    (!hasMembers(body, 'pkgName', 'srcId', 'srcType', 'dataList') && 'members') ||
    (!(body.pkgName === PACKAGE && body.srcId === vivo.VIVO_SRC_ID && body.srcType === 'APP') && 'source') ||
    (!(body.dataList.length > 0 && body.dataList.every(isItem)) && 'dataList')
  );
}

function checkTencent(text: string, query: Query): Check {
  const {account_id, user_action_set_id, actions} = JSON.parse(text);
  const isOurs = account_id === tencent.TENCENT_ACCOUNT_ID && user_action_set_id === tencent.TENCENT_USER_ACTION_SET_ID;
  const [{action_time, action_type, user_id}] = actions;
  return (
    checkCall(query, tencent.TENCENT_ACCESS_TOKEN) ||
    (query.fields !== '' && 'fields') ||
    (!isOurs && 'account') ||
    (action_time !== Math.ceil(Number(query.timestamp) / 1000) && 'action_time') ||
    (!(action_type && isMd5(user_id.hash_oaid) && isMd5(user_id.hash_android_id)) && 'actions')
  );
}

export const serveAds = (store: Store) => async (app: FastifyInstance) => {
  // The signature is checked against the raw text.
  app.addContentTypeParser('application/json', {parseAs: 'string'}, (_, body, done) => done(null, body));
  app.addContentTypeParser('application/x-www-form-urlencoded', {parseAs: 'string'}, (_, body, done) =>
    done(null, Object.fromEntries(new URLSearchParams(String(body)))),
  );
  const isKnown = (id = '') => id !== '' && Boolean(store.world.ad_ids?.includes(id));

  app.post<{Body: {idfa?: string}}>('/api/3.0/ad/distinct', ({body}) => ({status_code: isKnown(body.idfa) ? 0 : 1}));
  app.post<{Body: {id?: string}}>('/api/cn/ad/app_activation', ({body: {id}}) => {
    if (id && !isKnown(id)) store.world.ad_ids = [...(store.world.ad_ids ?? []), id];
    store.save();
    return {status_code: 1};
  });

  type Report = {Body: string; Querystring: Query};
  const reply = (code: string, accepted: number, wrong: Check) =>
    wrong ? {[code]: 400, msg: `wrong: ${wrong}`} : {[code]: accepted, msg: 'ok'};
  app.get<Report>('/ads/xiaomi/global/log', ({query}) => reply('code', 1, checkXiaomi(query)));
  app.post<Report>('/ads/oppo/api/uploadActiveData', ({body, headers}) =>
    reply('ret', 0, checkOppo(body, headers as Query)),
  );
  app.post<Report>('/ads/vivo/openapi/v1/advertiser/behavior/upload', ({body, query}) =>
    reply('code', 0, checkVivo(body, query)),
  );
  app.post<Report>('/ads/tencent/v1.3/user_actions/add', ({body, query}) =>
    reply('code', 0, checkTencent(body, query)),
  );
};
