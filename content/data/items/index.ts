/// <reference types="node" />
// The lists of outfits, badges and furniture. A new item is one line in the table of its kind.
import fs from 'node:fs';
import path from 'node:path';
import type {ResourceInfoListKeyType as Kind} from '#/data/Enumerations/resources';
import type {Dependency, ItemRecord} from '#/data/types/resources';
import {writePicture} from '../../art/render';
import type {Output} from '../../Output';
import {type Cdn, md5, SHIPPED} from '../Cdn';
import {type Language, languages} from '../Packs';
import {badgeRules, badges} from './badges';
import {furniture} from './furniture';
import type {Item} from './Item';
import {dressList, outfits} from './outfits';
import {writeSuits} from './suits';

const SERVER = 'content/out/server/base';

/**
 * Built anew on each call. The kind is also the folder name in the shipped pack and on the CDN, so
 * renaming one moves its files.
 */
const lists = (): [Kind, Item[]][] => [
  ['dress', outfits()],
  ['badge', badges()],
  ['furniture_new', furniture()],
];

/** For `npm run content:sheet -- items`. */
export const itemPictures = () =>
  Object.fromEntries(lists().flatMap(([, items]) => items.flatMap(({pictures}) => Object.entries(pictures))));

const shippedFolder = (kind: Kind) => `${SHIPPED}/resources_in_writablepath/ResourcePack/${kind}`;
const remoteUrl = (kind: Kind, file: string) => `items/${kind}/${file}`;
const onCdn = (kind: Kind, file: string) => `content/out/cdn/${remoteUrl(kind, file)}`;

/** Every picture is also on the CDN as a file of its own. Returns the zip that an item needs if it is not shipped. */
async function writePictures(
  output: Output,
  cdn: Cdn,
  kind: Kind,
  {id, isLate, pictures}: Item,
): Promise<Dependency[]> {
  for (const [file, drawn] of Object.entries(pictures)) {
    // A late item goes to the CDN alone; the others are also written to the shipped folder.
    await writePicture(output, drawn, onCdn(kind, file), ...(isLate ? [] : [`${shippedFolder(kind)}/images/${file}`]));
  }
  if (!isLate) return [];
  // Reads back what the loop above wrote, so those writes must have ended first.
  const read = (file: string) => fs.readFileSync(path.join(output.root, onCdn(kind, file)));
  const files = Object.fromEntries(Object.keys(pictures).map(file => [`images/${file}`, read(file)]));
  return [cdn.addZip(`${kind} ${id} pictures`, () => files)];
}

function recordOf(cdn: Cdn, kind: Kind, item: Item, zips: Dependency[], language: Language): ItemRecord {
  const data = item.describe(local => ({local, remote_url: remoteUrl(kind, local)}), language);
  // The sum covers the zips as well as the data, so a change in either gives a new one. It is
  // taken over JSON text, where even a new order of keys counts as a change.
  const sum = md5(JSON.stringify([data, zips]));
  // The language is part of the name, so each language's record is looked up on its own.
  const version = cdn.version(`${kind} ${item.id} ${language}`, sum);
  const inline: Dependency = {file_type: 'json_data', package: '', md5: sum, version, data};
  return {resource_id: item.id, version, dependencies: [inline, ...zips]};
}

export async function writeItems(output: Output, cdn: Cdn) {
  const offered: Record<Language, Record<string, ItemRecord[]>> = {zh: {}, en: {}};
  for (const [kind, items] of lists()) {
    // `Promise.all` keeps the order of `items`, which lets `zips[i]` below belong to `items[i]`.
    // Pictures are written once, and both languages share the same zips.
    const zips = await Promise.all(items.map(item => writePictures(output, cdn, kind, item)));
    for (const language of languages) {
      const records = items.map((item, i) => recordOf(cdn, kind, item, zips[i]!, language));
      offered[language][kind] = records;
      // `records` and `items` run in parallel, so the index finds the item. Late ones are missing
      // only from the shipped list; `offered` keeps them for the server's list.
      const shipped = records.filter((_, i) => !items[i]!.isLate);
      await output.write(`${shippedFolder(kind)}/${kind}_info_${language}.json`, JSON.stringify(shipped));
    }
  }
  await writeSuits(output, file => onCdn('dress', file));
  await output.write(`${SERVER}/dressList.json`, JSON.stringify(dressList()));
  await output.write(`${SERVER}/badges.json`, JSON.stringify(badgeRules()));
  // This needs the loop over the kinds to be finished, since that fills `offered` kind by kind for
  // both languages.
  for (const language of languages) {
    await output.write(`${SERVER}/items_${language}.json`, JSON.stringify(offered[language]));
    await output.write(
      `${SHIPPED}/config/graphql_dressList_${language}.json`,
      JSON.stringify({dressList: dressList()}),
    );
  }
}
