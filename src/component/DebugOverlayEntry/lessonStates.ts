import {sectionGameKey} from '#/data/Enumerations';
import type {ById} from '#/data/types/ById';
import type {LessonStatus} from '#/data/types/course';
import type {UserState} from '#/data/types/store';
import {EnvManager} from '#/managers/env/EnvManager';
import {MiniCourseManager} from '#/managers/MiniCourseManager';
import {PackageManager} from '#/managers/PackageManager';
import {StoreManager} from '#/managers/StoreManager';
import {updateUser} from '#/state/actions/UserActions';
import {currentLevelId} from '#/state/courses';
import {store} from '#/state/DataStore';

/** Replaces the results in the record of a reset section. */
const RESET_MARKER = {__id__: 44444};

const perfect = {star: 3, duration: 0, un_answer: 0, score: 100, right: 8, wrong: 0, combo: 8, retry: 0};
const entry = (...levels: object[]) => ({star: 3, progress: [], levels});

const setSection = (lesson: number, section: number, record: object) =>
  PackageManager.getInstance().setGamePrivateData(sectionGameKey(lesson, section), 'user_data', record);

function setLessons(lessonsFinishedStatus: ById<LessonStatus>, further?: UserState) {
  const miniCourse = {...store.getState().user.miniCourse, currentLevelId: currentLevelId(), lessonsFinishedStatus};
  store.dispatch(updateUser({miniCourse, ...further}));
}
const setLesson = (lesson: number, status: LessonStatus, further?: UserState) =>
  setLessons({...store.getState().user.miniCourse?.lessonsFinishedStatus, [lesson]: status}, further);

/** Marks the device's lesson states as newer than the server's, so that they decide which unit is recommended. */
const localIsNewest = () => ({
  lastLocalSectionLogUpdateTimestamp: Math.round(EnvManager.getInstance().getAppTime() / 1000),
});

export function reset1283() {
  for (const section of [1, 2, 3]) setSection(1283, section, RESET_MARKER);
  setLessons({});
}

export function complete1283() {
  setSection(1283, 1, {1: entry(...[1001, 1002, 1003].map(id => ({id, ...perfect, duration: 2})))});
  setSection(1283, 2, {2: entry({id: 2001, star: 3, duration: 2, un_answer: 0, score: 150, questionCount: 10})});
  setSection(1283, 3, {3: entry({id: 3001, ...perfect})});
}

export function reset10543() {
  setSection(10543, 3, {});
  setLesson(10543, '');
}

export function complete10543() {
  setSection(10543, 3, {3: entry({id: 3001, ...perfect, maxRight: 8})});
  setLesson(10543, 'A+');
}

export const reopen1085 = () => setLesson(1085, '', localIsNewest());
export const skip1085 = () => setLesson(1085, 'skipped', localIsNewest());

export function reset961() {
  setSection(961, 7, RESET_MARKER);
  setLesson(961, '', {lastLocalSectionLogUpdateTimestamp: 0});
}

const FIRST_LEVEL = 7000;
/** In ms. */
const STAY = 5000;
let walk: ReturnType<typeof setInterval> | undefined;

function goToNextLevel() {
  const tree = StoreManager.getInstance().getMiniCourseData()?.miniCourseTree;
  if (!tree) return;
  const next = currentLevelId() + 1;
  const isThere = tree.root.children.some(({level_id}) => level_id === next);
  MiniCourseManager.getInstance().changeCurrentLevel(isThere ? next : FIRST_LEVEL);
}

/** Opens the next level every `STAY` ms until the app ends. */
export function walkThroughLevels() {
  clearInterval(walk);
  walk = setInterval(goToNextLevel, STAY);
}
