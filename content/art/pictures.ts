/*
 * Gathers the drawings of all screens into a few tables and writes them where their readers expect
 * them. The start-up and business tables become PNG files plus a generated TypeScript module;
 * pictures for animation slots become data URIs in one JSON file; the others become plain files in
 * the host's package, in the CDN folders or in both. A table's keys are therefore part of its
 * contract: depending on the table, a key serves as a property name, a file name or a whole
 * relative path. `write` is the entry point and handles one group after another.
 */
import {APP_NAME_EN, APP_NAME_ZH} from '../../src/common/Constants';
import type {Output} from '../Output';
import {bust, cast, hand, head, type Mood} from './cast';
import {emptyBox, plug, put, shield} from './items';
import {C, el, g, ln, rc, sh, type N} from './kit';
import {launchUpright, launchWide} from './launch';
import {gradePictures, medalDiscs} from './medals';
import {cloud, glyph, plate, spark} from './parts';
import {emptySlotPictures} from './outfits/slots';
import {type Picture, pixelsPerUnit, writeAll, writeDataUris, writePicture} from './render';
import {emptyRoomPictures} from './rooms';
import {dayHills} from './scenes';
import {badgePagePictures} from './screens/badgePages';
import {brandIntroPictures} from './screens/brandIntro';
import {bannerPictures} from './screens/banners';
import {challengeBoardPictures} from './screens/challengeBoard';
import {campaignPictures} from './screens/campaign';
import {challengeCardPictures} from './screens/challengeCards';
import {chapterTestPictures} from './screens/chapterTest';
import {courseStagePictures} from './screens/courseStage';
import {dailiesPictures} from './screens/dailies';
import {dressUpPictures} from './screens/dressUp';
import {learningReportPictures} from './screens/learningReport';
import {lessonPictures} from './screens/lesson';
import {lessonRatingPictures} from './screens/lessonRating';
import {explainPagePictures} from './screens/explainPage';
import {explanationPictures} from './screens/explanations';
import {explorePictures} from './screens/explore';
import {festivalPictures} from './screens/festival';
import {giftShopPictures} from './screens/giftShop';
import {finalTestPictures} from './screens/finalTest';
import {fingerClickPictures} from './screens/fingerClick';
import {formulaKinds} from './screens/formulaKinds';
import {freePracticePictures} from './screens/freePractice';
import {funClassPictures} from './screens/funClass';
import {finishVideoPictures} from './screens/finishVideo';
import {gameListPictures} from './screens/gameList';
import {gameDetailPictures} from './screens/gameDetail';
import {gatePictures} from './screens/gates';
import {gradeChoicePictures} from './screens/gradeChoice';
import {greetingPictures} from './screens/greeting';
import {gamePictures} from './screens/games';
import {homePictures} from './screens/home';
import {kidPictures} from './screens/kids';
import {levelChoicePictures} from './screens/levelChoice';
import {landscapeHomePictures} from './screens/landscapeHome';
import {mallPictures} from './screens/mall';
import {manualLoginPictures} from './screens/manualLogin';
import {messagePictures, sentPictures} from './screens/messages';
import {myPagePictures} from './screens/myPage';
import {newbieArticlePictures} from './screens/newbieArticle';
import {newModePictures} from './screens/newMode';
import {noticePictures} from './screens/notices';
import {oralCalcPictures} from './screens/oralCalc';
import {phoneLoginPictures} from './screens/phoneLogin';
import {practiceSectionPictures} from './screens/practiceSection';
import {practiceLoadingPictures} from './screens/practiceLoading';
import {practiceTabPictures} from './screens/practiceTab';
import {questionnairePictures} from './screens/questionnaire';
import {rateThisAppPictures} from './screens/rateThisApp';
import {reportPictures} from './screens/reports';
import {rewardPictures} from './screens/rewards';
import {settingsPictures} from './screens/settings';
import {posterPictures, sharePictures} from './screens/share';
import {studyReportPictures} from './screens/studyReports';
import {tabPictures} from './screens/tabs';
import {hallPictures} from './screens/tournamentHall';
import {tournamentPictures} from './screens/tournaments';
import {teammatePictures} from './screens/teammate';
import {timeLimitPictures} from './screens/timeLimits';
import {tourPictures} from './screens/tours';
import {unitDialogPictures} from './screens/unitDialogs';
import {emailLoginPictures} from './screens/emailLogin';
import {launchPagePictures} from './screens/launchPage';
import {serverPopupPictures} from './screens/serverPopups';
import {videoExplainPictures} from './screens/videoExplain';
import {upgradePictures, upgradeWords} from './screens/upgradeV9';
import {unitPictures} from './screens/units';
import {webPictures} from './screens/webPages';
import {sectionPictures} from './sections';

/**
 * Root of the files that go into the host's package. The keys of `shippedPictures` and
 * `emptySlotPictures` are paths below it.
 */
const shipped = 'content/out/package';

/**
 * Scales about the drawing's own origin and then puts that origin at (x0, y0). With 102, 9 and
 * 0.8, the point (60, 46) lands on (150, 45.8).
 */
const move = (kids: N[], x0: number, y0: number, sc: number): N => g(0, 0, kids, {x0, y0, sc});
/** The rabbit's head, as large as the picture allows. */
const face = (mood: Mood, w = 60, h = 60): Picture => {
  // Treats the head as a box of 96 × 106 units and takes the smaller ratio, so that neither
  // direction overflows. For 60 × 60 that is 60 / 106, about 0.566: the height decides.
  const size = Math.min(w / 96, h / 106);
  // Subtracting the scaled point (60, 46) brings that point of the head to the middle of the
  // picture, whatever the size: at 0.566 the origin goes to about (-3.96, 3.96), and (60, 46) to
  // (30, 30).
  return {w, h, kids: [move([head('rabbit', mood)], w / 2 - 60 * size, h / 2 - 46 * size, size)]};
};

/** Pictures bundled with the start-up package, by file name. The business package uses them from there. */
export const startPictures = {
  yinsi: {
    w: 300,
    h: 96,
    kids: [
      // The band lies on the card's upper edge; the ears rise above it.
      rc(0, 20, 300, 110, 20, C.mist),
      el(150, 130, 130, 70, C.white, {o: 0.35}),
      cloud(46, 50, 0.7),
      cloud(252, 40, 0.5),
      move([cast('rabbit', 'happy', 40, 150, 4)], 102, 9, 0.8),
      put(222, 66, shield, 0.95, 8),
    ],
  },
  icon_back: {w: 10, h: 18, kids: [glyph('back', 5.7, 9, 24, C.ink)]},
} satisfies Record<string, Picture>;

/** Pictures bundled with the business package. */
export const appPictures = {
  ...tabPictures,
  ...homePictures,
  ...tourPictures,
  ...greetingPictures,
  ...questionnairePictures,
  ...brandIntroPictures,
  ...rateThisAppPictures,
  ...festivalPictures,
  ...campaignPictures,
  ...giftShopPictures,
  ...landscapeHomePictures,
  ...gradePictures,
  ...lessonPictures,
  ...lessonRatingPictures,
  ...unitPictures,
  ...phoneLoginPictures,
  ...manualLoginPictures,
  ...newbieArticlePictures,
  ...noticePictures,
  ...messagePictures,
  ...rewardPictures,
  ...launchPagePictures,
  ...emailLoginPictures,
  ...gatePictures,
  ...kidPictures,
  ...gameListPictures,
  ...mallPictures,
  ...finalTestPictures,
  ...gradeChoicePictures,
  ...chapterTestPictures,
  ...oralCalcPictures,
  ...funClassPictures,
  ...videoExplainPictures,
  ...unitDialogPictures,
  ...courseStagePictures,
  ...upgradePictures,
  ...settingsPictures,
  ...finishVideoPictures,
  ...emptyRoomPictures,
  ...gameDetailPictures,
  ...hallPictures,
  ...sharePictures,
  ...dressUpPictures,
  ...dailiesPictures,
  ...freePracticePictures,
  ...practiceLoadingPictures,
  ...practiceTabPictures,
  ...badgePagePictures,
  ...myPagePictures,
  ...teammatePictures,
  ...timeLimitPictures,
  ...challengeBoardPictures,
  ...studyReportPictures,
  ...explorePictures,
  ...explainPagePictures,
  ...explanationPictures,
  ...challengeCardPictures,
  rabbit: face('happy'),
  rabbit_common: face('calm'),
  rabbit_cry: face('cry'),
  rabbit_empty: {
    w: 156,
    h: 172,
    kids: [move([cast('rabbit', 'sad', 52, 52, -5), put(60, 152, emptyBox, 0.95)], 24, 6, 0.88)],
  },
  rabbit_offline: {
    w: 86,
    h: 115,
    kids: [move([put(hand(64).x - 4, hand(64).y + 8, plug, 0.9), cast('rabbit', 'sad', 64, 24, -5)], 13, 5, 0.58)],
  },
  warn_offline: {
    w: 233,
    h: 96,
    kids: [
      rc(0, 0, 233, 96, 16, '#d8ecff'),
      cloud(42, 34, 0.6),
      cloud(192, 46, 0.7),
      move([cast('rabbit', 'cry', 118, 30, -4), put(hand(118).x - 2, hand(118).y + 2, plug, 0.9)], 76, 7, 0.7),
    ],
  },
  ...levelChoicePictures,
  ...reportPictures,
  ...practiceSectionPictures,
  ...learningReportPictures,
  day_hills: {w: 1024, h: 220, kids: dayHills(1024, 220)},
  loading: {
    w: 28,
    h: 28,
    kids: [ln('M14 3C20.1 3 25 7.9 25 14C25 20.1 20.1 25 14 25C7.9 25 3 20.1 3 14', C.white, 3.6)],
  },
  circle_close: {w: 28, h: 28, kids: [el(14, 14, 14, 14, C.mute, {o: 0.55}), glyph('close', 14, 14, 18, C.white)]},
  red_dot: {w: 10, h: 10, kids: [el(5, 5, 5, 5, '#fd4040')]},
  game_home: {w: 32, h: 32, kids: [...plate(16, 15, 15, C.sky), glyph('home', 16, 14.5, 20, C.white)]},
  loading_title: {w: 16, h: 23, kids: [spark(8, 11.5, 11, C.yellow)]},
  /** Pointer under the loading view's title picture, like the tip of a pin. */
  loading_arrow: {w: 24, h: 15.5, kids: [sh('M2 1H22L12 12.5Z', '#0ed392', {s: '#0ed392', w: 3})]},
} satisfies Record<string, Picture>;

/** Pictures for the slots of animations, by folder and file name. */
export const motionPictures: Record<string, Picture> = {
  ...medalDiscs,
  ...fingerClickPictures,
  ...upgradeWords,
  ...newModePictures,
};

/** Files that the host reads by their path. */
export const shippedPictures: Record<string, Picture> = {
  'launch_zh.png': {w: 375, h: 812, kids: launchUpright(APP_NAME_ZH)},
  'launch_en.png': {w: 375, h: 812, kids: launchUpright(APP_NAME_EN)},
  'launch_zh_hd.png': {w: 1024, h: 640, kids: launchWide(APP_NAME_ZH)},
  'launch_en_hd.png': {w: 1024, h: 640, kids: launchWide(APP_NAME_EN)},
  'local_assets/head/0000.png': {w: 84, h: 104, kids: [bust('rabbit')]},
};

/** Writes the pictures for the bundler, and the table through which the app uses them. */
async function writeTable(output: Output, folder: string, pictures: Record<string, Picture>) {
  // The files and the generated table come from the same entries, so a picture can't be in one and
  // not in the other.
  const entries = Object.entries(pictures);
  // The density goes into the file's name, but the `require` in the table leaves it out: React
  // Native's bundler resolves `name.png` to the file with the `@…x` suffix and takes the scale
  // from it. Writing the suffix into the table would bypass that lookup.
  await writeAll(entries, (name, drawn) =>
    writePicture(output, drawn, `${folder}/pictures/${name}@${pixelsPerUnit(drawn)}x.png`),
  );
  // Keys are pasted as bare property names, so each must be a valid identifier; a name with a dot
  // or a hyphen would break the generated module. The paths are literal strings because the
  // bundler resolves `require` at build time. The entry `loading_arrow` becomes `loading_arrow:
  // picture(() => require('./pictures/loading_arrow.png'), 24, 15.5),`.
  await output.write(
    `${folder}/pictures.ts`,
    `import type {ImageRequireSource} from 'react-native';

/** Registers its file at the first use: most pictures belong to screens that a run never opens. */
const picture = (load: () => ImageRequireSource, width: number, height: number) => ({
  get source() {
    return load();
  },
  width,
  height,
});
/** Sizes in design units. */
export const pictures = {
${entries.map(([name, {w, h}]) => `  ${name}: picture(() => require('./pictures/${name}.png'), ${w}, ${h}),`).join('\n')}
};
`,
  );
}

/**
 * Each group is awaited before the next begins, so a failure that reaches this function ends the
 * run and leaves the later groups unwritten.
 */
export async function write(output: Output) {
  await writeTable(output, 'common/generated', startPictures);
  // `appPictures` is merged by spreading: if two screens use the same key, the later one wins
  // without an error, and both the file and the table entry show its drawing.
  await writeTable(output, 'src/resource/generated', appPictures);
  await writeDataUris(output, motionPictures, 'src/resource/generated/motionPictures.json');
  // The index also re-exports `motions`, which this function doesn't write; the app can't resolve
  // the index until that module lies beside it.
  await output.write('src/resource/generated/index.ts', `export * from './motions';\nexport * from './pictures';\n`);
  // These keys already contain folder and extension, so nothing is appended: `launch_zh.png` goes
  // to `content/out/package/launch_zh.png`. Should both tables hold the same path, the empty
  // slot's picture wins, because it is spread last.
  await writeAll(Object.entries({...shippedPictures, ...emptySlotPictures}), (file, drawn) =>
    writePicture(output, drawn, `${shipped}/${file}`),
  );
  // Here the keys are bare names, and the extension is added. The same holds for the popups and
  // messages below.
  await writeAll(Object.entries(webPictures), (name, drawn) =>
    writePicture(output, drawn, `content/out/cdn/h5/pictures/${name}.png`),
  );
  // Nothing is added to these keys except the CDN root, so any subfolder and extension must be in
  // the key itself. The three results share one namespace, in which a later duplicate replaces an
  // earlier one.
  await writeAll(Object.entries({...bannerPictures(), ...posterPictures(), ...formulaKinds()}), (file, drawn) =>
    writePicture(output, drawn, `content/out/cdn/${file}`),
  );
  await writeAll(Object.entries(serverPopupPictures()), (name, drawn) =>
    writePicture(output, drawn, `content/out/cdn/zubrix/popup_resource/${name}.png`),
  );
  await writeAll(Object.entries(sentPictures()), (name, drawn) =>
    writePicture(output, drawn, `content/out/cdn/static/messages/${name}.png`),
  );
  // One call to `writePicture` takes all targets of a drawing, so the copies for the phone and the
  // CDN can't drift apart.
  await writeAll(Object.entries(gamePictures()), (name, drawn) => {
    // Names with the prefix `gp_` go to the CDN alone. The empty list spreads to no argument,
    // which leaves a single target for them.
    const onPhone = name.startsWith('gp_') ? [] : [`${shipped}/local_assets/images/${name}.png`];
    // The CDN copy has no extension, unlike the copy in the package. Adding `.png` here would
    // change the path under which it is found.
    return writePicture(output, drawn, ...onPhone, `content/out/cdn/zubrix/images/${name}`);
  });
  await writeAll(Object.entries(tournamentPictures()), (name, drawn) => {
    // The test is the other way round from the games: here the prefix `c_` adds the copy for the
    // phone, and other names stay on the CDN. Both groups use the same folder in the package, so a
    // name that occurs in both would get the tournament's picture, which is written later.
    const onPhone = name.startsWith('c_') ? [`${shipped}/local_assets/images/${name}.png`] : [];
    return writePicture(output, drawn, ...onPhone, `content/out/cdn/varnel/images/${name}`);
  });
  await writeAll(Object.entries(sectionPictures), (id, drawn) => {
    // The id becomes part of both names: 7 gives `section_7.png` in the package's loading folder
    // and `section_7`, without an extension, on the CDN. Changing the pattern in one place leaves
    // the other copy under the old name.
    const file = `local_assets/resources_in_writablepath/ResourcePack/loading/section_${id}.png`;
    return writePicture(output, drawn, `${shipped}/${file}`, `content/out/cdn/zubrix/images/section_${id}`);
  });
}
