import {serverStyle} from '#/component/server/serverStyle';
import type {MarketingEntry, StyleMap} from '#/data/types/popup';

/** A marketing entry as one layout shows it, with its lengths scaled. */
export type EntryLook = {
  id: MarketingEntry['id'];
  url: string;
  containerStyle: StyleMap;
  style: StyleMap;
  /** Absent for an unknown type or without an address: the touch area is empty then. */
  content?: {type: 'LOTTIE' | 'IMAGE'; source: {uri: string}};
};

type Scale = (length: number) => number;

function lookOf(entry: MarketingEntry, isHd: boolean, scale: Scale): EntryLook {
  const {id, url, containerStyle, style, content} = {...entry, ...entry.custom_config?.[isHd ? 'hd' : 'default']};
  const {type, source} = content ?? {};
  const isDrawn = (type === 'LOTTIE' || type === 'IMAGE') && typeof source?.uri === 'string' && source.uri !== '';
  return {
    id,
    url,
    containerStyle: serverStyle(containerStyle, {scale}),
    style: serverStyle(style, {scale}),
    content: isDrawn ? {type, source} : undefined,
  };
}

const lastLength = (values: unknown[]) =>
  values.filter(value => typeof value === 'number').findLast(length => length !== 0) ?? 0;

/** The entries' looks, and their two shared horizontal offsets, from the last entry with a length other than 0. */
export function layOutEntries(entries: MarketingEntry[], isHd: boolean, scale: Scale) {
  const looks = entries.map(entry => lookOf(entry, isHd, scale));
  const rest = lastLength(looks.map(({containerStyle}) => containerStyle.right));
  const width = lastLength(looks.map(({style}) => style.width));
  return {looks, offsets: {rest, aside: rest + width / 1.5}};
}
