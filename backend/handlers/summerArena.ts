import {maxBy} from 'es-toolkit';
import type {ByLanguage} from '../../content/questions/types';
import type {TeammateNotice} from '../../src/data/types/popup';
import {arenaLink, landingPage} from '../../src/data/webPages';
import type {Context, Handler} from '../Context';
import {cdnBases} from '../files';
import type {Kid} from '../store';

type Kind = {icon: string; text: ByLanguage; from: ByLanguage; uid: number; head: string};

/** Actions of teammates, by `messageType`. The text comes after the teammate's name. */
const kinds: Kind[] = [
  {
    icon: 'arena_reminder',
    text: {zh: '提醒你上线争霸赛收集福气啦~', en: 'is calling you to the arena!'},
    from: {zh: '小雨', en: 'Lily'},
    uid: 5_200_101,
    head: '1001_2003_3000_4000_5000.png',
  },
  {
    icon: 'arena_firework',
    text: {zh: '给你放了一个烟花~', en: 'set off a firework for you!'},
    from: {zh: '乐乐', en: 'Max'},
    uid: 5_200_102,
    head: '1003_2001_3000_4001_5002.png',
  },
  {
    icon: 'arena_tree',
    text: {zh: '给你送了一颗发财树~', en: 'sent you a money tree!'},
    from: {zh: '豆包', en: 'Ruby'},
    uid: 5_200_103,
    head: '1005_2004_3000_4000_5001.png',
  },
  {
    icon: 'arena_like',
    text: {zh: '给你点了一个赞~', en: 'gave you a thumbs-up!'},
    from: {zh: '星星', en: 'Leo'},
    uid: 5_200_104,
    head: '1002_2005_3000_4000_5004.png',
  },
];
export const noticeTypes = kinds.map((_, type) => type);

const markOf = (type: number) => `teammate:${type}`;
/** Records an action of a teammate for the kid. */
export function notify(kid: Kid, type: number, now: number) {
  kid.marks = {...kid.marks, [markOf(type)]: now};
}

const seconds = (time: number) => Math.floor(time / 1000);

function newestNotice({marks = {}}: Kid, since: number, {language, origin}: Context): TeammateNotice | undefined {
  const times = noticeTypes.map(type => ({type, at: seconds(marks[markOf(type)] ?? 0)}));
  const newest = maxBy(
    times.filter(({at}) => at > since),
    ({at}) => at,
  );
  if (!newest) return undefined;
  const {icon, text, from, uid, head} = kinds[newest.type]!;
  return {
    srcUid: uid,
    srcSubid: 1,
    srcNickname: from[language],
    srcHeadimgurl: head,
    messageType: newest.type,
    messageText: text[language],
    iconUrl: `${origin}${cdnBases[0]}h5/pictures/${icon}.png`,
    // The settings may name the CDN by a path alone.
    pageUrl: arenaLink(new URL(landingPage('summer-arena'), origin).href),
  };
}

export const fields: Record<string, Handler> = {
  summerArena(_, context) {
    const {kid} = context.session();
    return {
      player: {
        teammateNotification: ({client_sync_time}: {client_sync_time?: number | null}) =>
          newestNotice(kid, client_sync_time ?? 0, context),
      },
      game: {serverTimestamp: seconds(context.store.now)},
    };
  },
};
