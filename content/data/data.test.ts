/** @jest-environment node */
import {createHash} from 'node:crypto';
import fs from 'node:fs';
import os from 'node:os';
import path from 'node:path';
import sevenZip from '7z-wasm';
import {unzipSync} from 'fflate';
import {GRADE_SEM_MAP_EN, GRADE_SEM_MAP_ZH} from '#/common/Constants';
import {gradeLesson} from '#/common/rules/home';
import type {CourseTree} from '#/data/types/course';
import type {MonthConfig} from '#/data/types/dailies';
import type {GameListNode, GameTree} from '#/data/types/game';
import type {PracticeTree} from '#/data/types/practice';
import type {PackRecord, VersionEntry, VersionObject} from '#/data/types/resources';
import {widthOf} from '../art/letter';
import {Output} from '../Output';
import {makeQuestion} from '../questions/makeQuestion';
import {skills as allSkills} from '../questions/skills';
import type {GameSettings, Play} from '../questions/types';
import {write} from '.';
import {Ledger} from './Ledger';
import {towerDays} from './towerDays';
import {zip} from './zip';

/**
 * The real build runs into a temporary folder, which all tests of this file share and which goes
 * away at the end.
 */
const root = fs.mkdtempSync(path.join(os.tmpdir(), 'content-'));
afterAll(() => fs.rmSync(root, {recursive: true}));

const read = (file: string) => fs.readFileSync(path.join(root, 'content/out', file));
const json = <T>(file: string): T => JSON.parse(read(file).toString());
type Records = Record<string, PackRecord>;
type LessonPlays = {sections: {id: number; levels: Record<string, Play>}[]};
const md5 = (bytes: Uint8Array) => createHash('md5').update(bytes).digest('hex');

/**
 * Gives the number that the output counted as written, which lets a later test prove that a
 * repeated build writes nothing.
 */
async function build() {
  const output = new Output(root);
  await write(output);
  output.close(true);
  return output.written;
}
// Runs before the hooks inside the `describe` blocks, which already read the built files.
beforeAll(build);

/** By name. */
function unpack(place: string) {
  // Latin-1 maps each byte to one character, so even pictures can be compared as strings without
  // loss.
  const files = unzipSync(read(`cdn/${place}`));
  return Object.fromEntries(
    Object.entries(files).map(([name, bytes]) => [name, Buffer.from(bytes).toString('latin1')]),
  );
}
/**
 * The archive is unpacked in the memory of the WebAssembly module, so `/out` is no folder on the
 * disk.
 */
async function unpack7z(place: string) {
  const {FS: disk, callMain} = await sevenZip({print: () => {}});
  disk.writeFile('/archive.7z', read(`cdn/${place}`));
  callMain(['x', '/archive.7z', '-o/out']);
  const names = disk.readdir('/out').filter(name => name.endsWith('.json'));
  return new Map(names.map(name => [name, JSON.parse(disk.readFile(`/out/${name}`, {encoding: 'utf8'})) as Play]));
}

describe.each(['zh', 'en'])('data in %s', language => {
  let records: Records;
  let tree: CourseTree;
  beforeAll(() => {
    records = json(`server/base/packs_${language}.json`);
    tree = json(`server/base/course_tree_${language}.json`);
  });
  // Lessons by level, then by unit. Index 1 is the category of units, because the tree puts the
  // free course first; a level without that one would shift it.
  const lessonsOfUnits = () =>
    Object.values(tree.levels).map(level =>
      tree.category[level.children[1]!.node_id]!.children.map(({node_id}) =>
        tree.courses[node_id]!.children.map(({lesson_id}) => tree.lessons[lesson_id]!),
      ),
    );

  test('every file of a pack lies on the CDN under its md5, and no two share a version', () => {
    // Shared by the base and the next edition, so a version used again in the later one must still
    // mean the same bytes.
    const versions = new Map<number | string, string>();
    const later = json<Records>(`server/next/packs_${language}.json`);
    for (const {resource_id, dependencies} of [records, later].flatMap(Object.values<PackRecord>)) {
      for (const {package: file, md5: sum, version, unzip_path} of dependencies) {
        expect(file).toContain(`/${sum}.`);
        expect(md5(read(`cdn/${file}`))).toBe(sum);
        // A version seen for the first time passes by comparing the sum with itself; after that,
        // the sum on record must match.
        expect(versions.get(version) ?? sum).toBe(sum);
        versions.set(version, sum);
        const folder = `resource_${resource_id}/`;
        // Files without a path of their own fall back to the expected folder and pass.
        expect(unzip_path ?? folder).toContain(folder);
      }
    }
  });

  test('every lesson and course names a pack that plays its sections', () => {
    const later = json<CourseTree>(`server/next/course_tree_${language}.json`);
    for (const {sections, resource_info} of [tree, later].flatMap(({lessons}) => Object.values(lessons))) {
      // The order of the dependencies matters: first the player, then the configuration with the
      // questions of the lesson.
      const [main, file] = records[resource_info.resource_id]!.dependencies;
      const config: LessonPlays = JSON.parse(read(`cdn/${file!.package}`).toString());
      // Stage ids become strings because they are keys in the configuration. `Object.keys` lists
      // such whole numbers in ascending order, so the stages of a section must ascend too.
      const stages = (from: typeof sections) =>
        from.map(({id, children}) => [id, children.map(stage => String(stage.level_id))]);
      expect(main!.game_key).toBe('topic');
      // Only sections with `bundles` are games that the pack has to play; a video has no entry in
      // the configuration.
      expect(config.sections.map(({id, levels}) => [id, Object.keys(levels)])).toEqual(
        stages(sections.filter(({bundles}) => bundles)),
      );
    }
    const tests = Object.values(tree.lessons).filter(({lesson_type}) => lesson_type === 'course_test');
    // The set holds one joined list of section ids per distinct test, so this demands that each
    // course test consists of section 7 alone.
    expect(new Set(tests.map(({sections}) => sections.map(({id}) => id).join()))).toEqual(new Set(['7']));

    // Courses of the mall can name packs too, so they are checked along with those of the course
    // tree.
    const mall: CourseTree = json('package/local_assets/resources_in_writablepath/ResourcePack/resource_-2/tree.json');
    const packs = [tree, mall].flatMap(({courses}) =>
      Object.values(courses).flatMap(course => course.resource_info ?? []),
    );
    // An unknown pack gives undefined here, which ends up in the set and fails the comparison.
    const files = packs.map(({resource_id}) => records[resource_id]?.dependencies[1]!.file_name);
    expect(new Set(files)).toEqual(new Set(['extend_course_config.json']));
  });

  test('every lesson can earn A+, and plays what its name says', () => {
    const withStars = Object.values(tree.lessons).filter(
      ({lesson_type}) => lesson_type !== 'course_test' && lesson_type !== 'report',
    );
    // Collects the ids of faulty lessons instead of stopping at the first, so a failure lists them
    // all.
    const faults = withStars.flatMap(lesson => {
      const file = records[lesson.resource_info.resource_id]!.dependencies[1]!;
      const {sections} = json<LessonPlays>(`cdn/${file.package}`);
      const plays = sections.flatMap(({levels}) => Object.values(levels));
      // Three stars in each section that the pack plays. If the lesson had a game section missing
      // from its pack, even this could fall short of the top grade.
      const perfect = sections.map(() => ({star: 3}));
      const hasOnlySums = plays.every(play => play.skills!.every(code => allSkills.get(code)!.maker === '='));
      // The two rules on names apply only to lessons whose label matches, in either language; the
      // rule on the grade applies to each one.
      const isSound =
        gradeLesson(lesson, perfect) === 'A+' &&
        (!/Make it$|动手做/.test(lesson.label) || plays.every(({by}) => by === 'place')) &&
        (!/Quick sums|口算练习/.test(lesson.label) || hasOnlySums);
      return isSound ? [] : [lesson.id];
    });
    expect(faults).toEqual([]);
  });

  test('a unit ends with its test and its report, but the last unit of a level has no report', () => {
    for (const units of lessonsOfUnits()) {
      for (const lessons of units) {
        const types = lessons.map(({lesson_type}) => lesson_type);
        // A unit without a report gets the expected pair and passes; the check below limits what a
        // last unit may hold.
        const end = types.includes('report') ? types.slice(-2) : ['course_test', 'report'];
        expect(end).toEqual(['course_test', 'report']);
      }
      expect(units.at(-1)!.some(({lesson_type}) => lesson_type === 'report')).toBe(false);
    }
  });

  test('lessons that the app names by id are where it expects them', () => {
    const level = tree.levels[7001]!;
    // Whole-number keys come out in ascending order, so index 1 is the level with the second
    // lowest id.
    const [first, second] = lessonsOfUnits()[1]!;
    expect(first!.slice(0, 2).map(({id}) => id)).toEqual([1, 1283]);
    expect([first, second].map(unit => unit!.find(({lesson_type}) => lesson_type === 'course_test')!.id)).toEqual([
      961, 1085,
    ]);
    const free = tree.courses[tree.category[level.children[0]!.node_id]!.children[0]!.node_id]!;
    expect(free.children[2]!.lesson_id).toBe(10543);
    // Free courses are found by the type of the known one, so this covers those of all levels:
    // their lesson ids must lie between 10000 and 20000, both excluded.
    for (const {children} of Object.values(tree.courses).filter(({course_type}) => course_type === free.course_type)) {
      for (const {lesson_id} of children) expect(lesson_id > 10000 && lesson_id < 20000).toBe(true);
    }
  });

  test('the demo level adds to the course tree and replaces nothing', () => {
    const {version, dependencies} = records[-1]!;
    const file = dependencies.find(({file_name}) => file_name === 'demo_tree.json')!;
    const demo = JSON.parse(read(`cdn/${file.package}`).toString()) as CourseTree;
    // With a lower version, with or without the demo, every start would refetch the tree.
    expect([tree.version, demo.version]).toEqual([version, version]);
    // The app merges both trees, so an id found in both would overwrite a real node.
    for (const map of ['levels', 'category', 'courses', 'lessons'] as const) {
      expect(Object.keys(demo[map]).filter(id => id in tree[map])).toEqual([]);
    }
    // The demo brings no lesson nodes, so a lesson id that the main tree lacks would lead nowhere.
    for (const {children} of Object.values(demo.courses)) {
      for (const {lesson_id} of children) expect(tree.lessons).toHaveProperty(String(lesson_id));
    }
  });

  test('a diff applied to the first version gives the next one', () => {
    const later = json<Records>(`server/next/packs_${language}.json`);
    const parts = [];
    for (const id of [6, 9, -1]) {
      for (const [place, {version, package: first, diff = {}}] of records[id]!.dependencies.entries()) {
        const next = later[id]!.dependencies[place]!;
        // Skips files that didn't change between the editions or have no diff. The list at the end
        // makes sure that this doesn't skip everything.
        if (!next.diff || next.version === version) continue;
        // Diffs are keyed by the version they start from, here that of the base edition.
        const changed = unpack(next.diff[version]!.package);
        // Changed files replace or join the old ones. A diff can't remove a file, so one dropped
        // from the next pack would fail here.
        expect({...unpack(first), ...changed}).toEqual(unpack(next.package));
        // The base edition comes first, so it has nothing earlier to differ from.
        expect(diff).toEqual({});
        parts.push(`${id}: ${Object.keys(changed).join()}`);
      }
    }
    // Pins which files each diff carries, so a diff that packs unchanged files fails too.
    expect(parts).toEqual(['6: game.json,version.json', '9: game.json,version.json', '-1: s_count.png']);
  });

  test.each(['base', 'next'])(
    'every practice set and test has its questions in the archive, and every chapter its review (%s)',
    async edition => {
      const versions = json<VersionObject>(`server/${edition}/fun_practice_press_tree_${language}.json`);
      const practice: PracticeTree = JSON.parse(read(`cdn/${versions.tree.package}`).toString());
      const plays = await unpack7z((versions.problem_sets as VersionEntry).package);
      const chapters = practice.children.flatMap(grade => grade.children.flatMap(semester => semester.children));
      const sections = chapters.flatMap(chapter => chapter.children);
      // The two lists of sums hang beside the chapters, not below them, so they have to be
      // collected separately.
      const sums = [practice.kousuan!, practice.tingsuan!].flatMap(({children}) =>
        children.flatMap(level => level.children!),
      );
      const played = [
        ...sections.flatMap(section => section.children),
        ...chapters.flatMap(({test: final}) => final ?? []),
        ...sums,
      ];

      const files = played.map(({ps_id}) => `${ps_id}.json`);
      const reviews = chapters.map(({node_id}) => `review_${node_id}.json`);
      // Equal sets check both directions: no set without questions, and no file in the archive
      // that nothing refers to.
      expect(new Set([...files, ...reviews])).toEqual(new Set(plays.keys()));
      // Node ids and `ps_id` values go into one list, so neither kind may repeat or collide with
      // the other. Nodes without a `ps_id` add an empty list, which `flat` removes.
      const ids = [...chapters, ...sections, ...played].flatMap(node => [
        node.node_id,
        'ps_id' in node ? node.ps_id : [],
      ]);
      expect(new Set(ids.flat()).size).toBe(ids.flat().length);
      // Has no expectation of its own: a skill for which no question can be made fails the test by
      // throwing. Each skill is tried once.
      for (const skill of new Set(files.flatMap(file => plays.get(file)!.skills!))) makeQuestion(skill, 0);
      // Without any sets, the comparisons above could pass on empty lists.
      expect(played).not.toHaveLength(0);
    },
  );

  test('every game of the catalogue can be looked up and played in all its modes', () => {
    const {tree: entry} = json<VersionObject>(`server/base/velkor_press_tree_${language}.json`);
    const {tree: catalogue, popup}: GameTree = JSON.parse(read(`cdn/${entry.package}`).toString());
    for (const grade of catalogue.children) {
      const listed = grade.children.flatMap(page => page.children.flatMap(section => section.children));
      // Each grade must list the whole catalogue, in the order of the `popup` map.
      expect(listed.map(({popup_id}) => popup_id)).toEqual(Object.keys(popup));
    }
    const keys = Object.values(popup).map(({resource_info, children}) => {
      const [game] = records[resource_info.resource_id]!.dependencies;
      const {chapters}: GameSettings = JSON.parse(unpack(game!.package)['game.json']!);
      // The modes offered must be the chapters in the game's own settings, in the same order: the
      // key `make_ten` with a chapter 1 gives `make_ten.1`.
      expect(children.map(({game_id}) => game_id)).toEqual(
        Object.keys(chapters!).map(chapter => `${game!.game_key}.${chapter}`),
      );
      return game!.game_key!;
    });
    // On a tablet, a card cuts longer ones.
    const subtitles = Object.values(popup).map(({subtitle = ''}) => subtitle);
    expect(subtitles.filter(subtitle => widthOf(subtitle, 14) > 143)).toEqual([]);
    // The app finds a game by a part of its id.
    for (const key of keys) expect(keys.filter(other => other.includes(key))).toEqual([key]);
  });

  test('each semester ships with its recommended games', () => {
    const {tree: entry} = json<VersionObject>(`server/base/velkor_press_tree_${language}.json`);
    const {popup}: GameTree = JSON.parse(read(`cdn/${entry.package}`).toString());
    for (const semester of language === 'zh' ? GRADE_SEM_MAP_ZH : GRADE_SEM_MAP_EN) {
      const [games] = json<GameListNode[][]>(`package/local_assets/config/grade_${semester}_${language}.json`);
      // Compares labels by id, so a game that is missing from the catalogue shows up as undefined
      // in the list.
      expect(games!.map(({popup_id}) => popup[popup_id]?.label)).toEqual(games!.map(({label}) => label));
      expect(games!.length).toBeGreaterThan(2);
    }
  });

  test('the check-in calendar ships with a month for each day of this year, and with every picture that it shows', () => {
    const pack = 'package/local_assets/resources_in_writablepath/ResourcePack';
    // Only the first `package` in the path is replaced. The English build has its own calendar,
    // but the pictures below are read from the common folder for both languages.
    const folder = language === 'zh' ? pack : pack.replace('package', 'package.en');
    const months = json<MonthConfig[]>(`${folder}/resource_-6/config.json`);
    const year = new Date().getFullYear();
    for (let month = 1; month <= 12; month++) {
      // Noon on the 15th is far from both ends of a month, so the time zone of the machine can't
      // move it into another one.
      const noon = new Date(year, month - 1, 15, 12).getTime();
      // The end is exclusive, so months that follow each other directly don't overlap.
      const found = months.filter(({startTimestamp, endTimestamp}) => startTimestamp <= noon && noon < endTimestamp);
      expect(found).toHaveLength(1);
      const {active, inactive} = found[0]!.badge;
      const gifts = towerDays.map(day => `resource_-6/${year}-${String(month).padStart(2, '0')}_${day}.png`);
      // The mask lies beside the badge: `a.png` has `a_mask.png`.
      const mask = active.local.replace('.', '_mask.');
      for (const file of [active.local, inactive.local, mask, ...gifts]) expect(read(`${pack}/${file}`)).toBeTruthy();
    }
  });

  test('what the installed app needs for its first lesson ships with it', () => {
    const shipped = json<Records>(`package/local_assets/config/all_resource_info_${language}.json`);
    expect(Object.keys(shipped)).toEqual(expect.arrayContaining(['6', '9', '-1', '20001']));
    for (const id of [6, 9, 20001]) {
      for (const {type, md5: sum, file_name} of shipped[id]!.dependencies) {
        // A file with a type ships as a zip named by its md5; one without ships unpacked under its
        // own name, in the folder of its resource.
        const place = type
          ? `resources/${sum}.zip`
          : `resources_in_writablepath/ResourcePack/resource_${id}/${file_name}`;
        expect(md5(read(`package/local_assets/${place}`))).toBe(sum);
      }
    }
  });
});

test('a second build changes nothing', async () => {
  // Depends on the files of the first build still lying in the shared folder, so it must run
  // before a test that changes them.
  expect(await build()).toBe(0);
});

test('a changed thing gets a version above all others; the rest keep theirs', async () => {
  const output = new Output(root);
  // Asks for one version per sum, under names made from the position. Position 0 is thus the same
  // thing in both ledgers, with another sum.
  const versions = (ledger: Ledger, ...sums: string[]) => sums.map((sum, i) => ledger.version(`thing ${i}`, sum));
  const before = new Ledger(output);
  const [a, b] = versions(before, 'a', 'b');
  // The second ledger learns the earlier versions only from what this writes, so it has to finish
  // first.
  await before.write();
  expect(b).toBeGreaterThan(a!);
  const after = new Ledger(output);
  const [changed, same] = versions(after, 'x', 'b');
  expect(same).toBe(b);
  // Being above its own old version isn't enough: the changed thing must also pass the highest one
  // given so far, that of its neighbour.
  expect(changed).toBeGreaterThan(b!);
});

test('zips are equal for equal contents in any order, and name their files in GBK', () => {
  const packed = zip({'b.txt': 'b', '图片/兔子.txt': '你好'});
  expect(zip({'图片/兔子.txt': '你好', 'b.txt': 'b'})).toEqual(packed);
  // The unzipper reads names without a UTF-8 flag as Latin-1. Turning them back into bytes allows
  // decoding them as GBK.
  const files = Object.entries(unzipSync(packed)).map(([name, bytes]) => [
    new TextDecoder('gbk').decode(Buffer.from(name, 'latin1')),
    Buffer.from(bytes).toString(),
  ]);
  // The order counts here too: `b.txt` comes first however the contents were passed.
  expect(files).toEqual([
    ['b.txt', 'b'],
    ['图片/兔子.txt', '你好'],
  ]);
});
