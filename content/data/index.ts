/// <reference types="node" />
import fs from 'node:fs';
import path from 'node:path';
import {ESSENTIAL_PACK_IDS, PackId} from '#/data/Enumerations/resources';
import type {VersionObject} from '#/data/types/resources';
import type {Output} from '../Output';
import {levels} from '../questions/skills';
import {beginnerQuestions} from './beginnerQuestions';
import {cardSheet} from './cardSheet';
import {Cdn, SHIPPED} from './Cdn';
import {contact} from './contact';
import {courseTree, demoTree} from './courseTree';
import {dataTrees, filesOf} from './dataTrees';
import {discover} from './discover';
import {mallTree} from './furtherCourses';
import {addGamePacks} from './games';
import {addGreetingPack} from './greetings';
import {writeItems} from './items';
import {Ledger} from './Ledger';
import {lessonsOf, packOf} from './lessons';
import {base, type Edition, next} from './next';
import {type Language, languages, Packs} from './Packs';
import {addMonthsPack, writeMonthPictures} from './months';
import {PICTURES, writePictures} from './pictures';
import {recommendationFiles} from './recommendedGames';
import {rewardConfig} from './rewards';
import {appResource, tabs} from './settings';
import {shareConfig} from './shares';
import {addSplashPacks} from './splash';
import {videoLists} from './videoLists';
import {addWebKernels} from './webKernels';

/**
 * The second level in the list, whose first unit supplies the lessons that ship with the app.
 */
const newKidsLevel = levels[1]!;
const firstLessons = lessonsOf(newKidsLevel, newKidsLevel.units[0]!).map(({id}) => packOf(id));
const shipped = [
  ...ESSENTIAL_PACK_IDS,
  PackId.courseTree,
  PackId.mallTree,
  PackId.checkInPictures,
  PackId.greetings,
  PackId.levelEvaluation,
  ...firstLessons,
];

type Pictures = Record<string, Uint8Array>;
/** JSON files, by file name. */
type Tables = Record<string, object>;

/**
 * The pictures are drawn to disk first and then read back, keyed by file name, so both editions
 * can use the same bytes.
 */
async function readPictures(output: Output): Promise<Pictures> {
  const names = await writePictures(output);
  return Object.fromEntries(
    names.map(name => [`${name}.png`, fs.readFileSync(path.join(output.root, PICTURES, `${name}.png`))]),
  );
}

const writeTables = async (output: Output, folder: string, tables: Tables) => {
  for (const [name, table] of Object.entries(tables))
    await output.write(`${folder}/${name}.json`, JSON.stringify(table));
};

/** Fills the CDN. Returns the tables from which the server answers. */
async function makeEdition(cdn: Cdn, edition: Edition, pictures: Pictures, output: Output) {
  const packs = new Packs(cdn);
  const tables: Tables = {};
  const trees: Record<string, VersionObject> = {};
  addGamePacks(packs, edition);
  addGreetingPack(packs, edition);
  addMonthsPack(packs, edition);
  addWebKernels(packs);
  await addSplashPacks(packs, output);
  // The edition's pictures are spread last, so they replace common ones of the same name. The
  // folder is made once and joined to the course tree pack of each language.
  const images = packs.folder(PackId.courseTree, 'images', {...pictures, ...edition.pictures(pictures)});
  packs.addTrees(PackId.mallTree, {'tree.json': mallTree()}, [], 'zh');
  for (const language of languages) {
    const courses = {'tree.json': courseTree(language, edition), 'demo_tree.json': demoTree(language, edition)};
    // Both trees go into the pack, but only the record of tree.json becomes a table.
    tables[`course_tree_${language}`] = packs.addTrees(PackId.courseTree, courses, [images], language)['tree.json'];
    // Read after the course tree of this language has been added, so that its pack can be among
    // the records.
    tables[`packs_${language}`] = packs.recordsOf(language);
    for (const [name, tree] of Object.entries(await dataTrees(cdn, language, edition))) {
      trees[`${name}_${language}`] = tree;
    }
  }
  // The trees are returned twice: within the tables for the server, and on their own because
  // `write` also ships them with the app.
  return {packs, trees, tables: {...tables, ...trees}};
}

/**
 * The language in each name keeps the tables of both languages apart, since they are written to
 * the same folder.
 */
const settings = (language: Language): Tables => ({
  [`tab_order_${language}`]: tabs[language],
  [`graphql_appResource_${language}`]: {appResource},
  [`reward_config_${language}`]: rewardConfig,
  [`share_config_${language}`]: shareConfig(language),
  [`beginner_question_${language}`]: beginnerQuestions(language),
  [`video_list_${language}`]: videoLists(language),
  ...recommendationFiles(language),
});

/**
 * Builds the base edition and then the next one, writes the server tables and both CDNs, and last
 * copies into the app what it ships with. The pictures come first because both editions need them.
 * Shipping uses the packs and trees of the base edition alone.
 */
export async function write(output: Output) {
  const pictures = await readPictures(output);
  const ledger = new Ledger(output);
  const cdn = new Cdn(ledger);
  const {packs, trees, tables} = await makeEdition(cdn, base, pictures, output);
  await writeItems(output, cdn);
  await writeMonthPictures(output);
  // Created once the base edition and the items are in the first CDN, which it receives along with
  // the same ledger.
  const later = new Cdn(ledger, cdn);
  await writeTables(output, 'content/out/server/base', tables);
  // Only the tables of this edition are kept; its packs and trees are not shipped.
  await writeTables(output, 'content/out/server/next', (await makeEdition(later, next, pictures, output)).tables);
  await cdn.write(output);
  await later.write(output);
  // Both CDNs share the ledger, so it is written after the two of them.
  await ledger.write();

  await packs.ship(output, shipped);
  // The data trees are not packs, so the files they refer to are shipped one by one.
  for (const file of Object.values(trees).flatMap(filesOf)) await cdn.ship(output, file);
  await writeTables(output, `${SHIPPED}/config`, trees);
  for (const language of languages) {
    await writeTables(output, `${SHIPPED}/config`, settings(language));
    await writeTables(output, 'content/out/cdn/h5', {[`discover_${language}`]: discover(language)});
  }
  await writeTables(output, 'content/out/cdn/h5', {contact});
  await output.write('content/out/cdn/cards.html', cardSheet());
}
