/// <reference types="node" />
// Packs and data trees as the content build leaves them, in the version that is published.
import fs from 'node:fs';
import {ResType} from '../../src/data/Enumerations/resources';
import type {PackRecord, VersionObject} from '../../src/data/types/resources';
import type {Context, Handler} from '../Context';

/** "base" is what ships with the app. The last two are the next version, spoilt. */
export const contentVariants = ['base', 'next', 'wrong md5', 'missing file'] as const;
export type ContentVariant = (typeof contentVariants)[number];

export const trees: readonly string[] = [ResType.fun_practice_press_tree, ResType.velkor_press_tree];

/** By pack id or name of a tree. */
export type PublishedContent = Record<string, {variant: ContentVariant}>;

const spoilers: Partial<Record<ContentVariant, {member: string; spoil: (value: string) => string}>> = {
  // The values stay unique, because downloads are named by them.
  'wrong md5': {member: 'md5', spoil: md5 => [...md5].toReversed().join('')},
  'missing file': {member: 'package', spoil: place => `${place}.gone`},
};

type Json = ReturnType<typeof JSON.parse>;
const files = new Map<string, {mtimeMs: number; content: Json}>();

/** Callers share the result and must not change it. A new content build replaces it. */
export function read(folder: string, file: string): Json {
  const path = `content/out/server/${folder}/${file}`;
  const mtimeMs = fs.statSync(path, {throwIfNoEntry: false})?.mtimeMs;
  if (mtimeMs === undefined) return undefined;
  const known = files.get(path);
  if (known?.mtimeMs === mtimeMs) return known.content;
  const content: Json = JSON.parse(fs.readFileSync(path, 'utf8'));
  files.set(path, {mtimeMs, content});
  return content;
}

/** `find` reads the pack or tree from a folder. Without a next version, the first one stays published. */
export function published<T>(thing: string | number, {store}: Context, find: (folder: string) => T | undefined) {
  const {variant = 'base'} = store.world.content?.[thing] ?? {};
  const record = (variant !== 'base' && find('next')) || find('base');
  const spoiler = spoilers[variant];
  if (!record || !spoiler) return record;
  const {member, spoil} = spoiler;
  return JSON.parse(JSON.stringify(record), (key, value) => (key === member ? spoil(value) : value)) as T;
}

export const fields: Record<string, Handler> = {
  resourceInfo: ({resource_id}: {resource_id: number}, context) =>
    published<PackRecord>(
      resource_id,
      context,
      folder => read(folder, `packs_${context.language}.json`)?.[resource_id],
    ),
};

/** Nothing when the device has this version already. */
export function newerTree(name: string, version: number, context: Context) {
  const found = published<VersionObject>(name, context, folder => read(folder, `${name}_${context.language}.json`));
  return found && found.tree.version > version ? found : undefined;
}
