import {mean} from 'es-toolkit';
import {joinInside} from '../../../common/files';
import {COURSE_PACK_PATH} from '#/common/Constants';
import {courseResourceKey, lessonResourceKey} from '#/common/StorageKeys';
import {sectionGameKey} from '#/data/Enumerations';
import type {CourseResourceEntry} from '#/data/types/course';
import type {GameLoadCallbacks} from '#/data/types/game';
import {unpackDownload} from '#/managers/ArchiveManager';
import {PackageManager} from '#/managers/PackageManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {courseTree} from '#/state/courses';
import {getWritablePath} from '#/utils/FileUtils';
import {Log} from '#/utils/LogUtils';
import {type Archives, downloadArchive} from './archives';

interface Callbacks {
  /** From 0 to 1, the mean of all games. */
  onProgress?(progress: number): void;
  onSuccess?(): void;
  /** Once for each archive that fails. */
  onFail?(reason: unknown): void;
}
interface Options {
  /** One game after the other. */
  isSync?: boolean;
}

/** A lesson or a course. */
interface Owner {
  archives: [key: string, entry: CourseResourceEntry][];
  /** Where the installed version of an archive is stored. */
  versionKey(archive: string): string;
  gameKeys: string[];
  /** A course names its pack, because its game keys are shared with other courses. */
  packId?: number;
  succeeded: string;
  failed: string;
}

const filled = (archives: Archives = {}) => Object.entries(archives).filter(([, entry]) => entry?.package);

function lessonOwner(id: number): Owner {
  const {resource, sections = []} = courseTree()?.lessons[id] ?? {};
  return {
    archives: filled(resource),
    versionKey: archive => lessonResourceKey(id, archive),
    gameKeys: sections.flatMap(section => (section.bundles ? [sectionGameKey(id, section.id)] : [])),
    succeeded: `MiniCourseManager download lesson resource success, lesson_id : ${id}`,
    failed: `MiniCourseManager download lesson resource fail, lesson_id : ${id}`,
  };
}

function courseOwner(id: number): Owner {
  const {resource, resource_info, children = []} = courseTree()?.courses[id] ?? {};
  return {
    archives: filled(resource),
    versionKey: archive => courseResourceKey(id, archive),
    gameKeys: [...new Set(children.flatMap(({cocos_project}) => cocos_project ?? []))],
    packId: resource_info?.resource_id,
    succeeded: `LessonPage download course resource success, course_id : ${id}`,
    failed: `MiniCourse download course resource failed, course_id : ${id}`,
  };
}

const outdated = ({archives, versionKey}: Owner) =>
  archives.filter(([key, {version}]) => DataDB.getItem(versionKey(key)) !== String(version));

async function install([key, entry]: Owner['archives'][number], {versionKey, succeeded, failed}: Owner) {
  const base = getWritablePath(COURSE_PACK_PATH);
  const file = joinInside(base, `${entry.unzip_path}_${key}.${entry.type}`);
  try {
    await downloadArchive(entry, file);
  } catch (error) {
    AnalyticsModule.trackDebug(failed);
    throw error;
  }
  AnalyticsModule.trackDebug(succeeded);
  try {
    await unpackDownload(file, joinInside(base, entry.unzip_path));
  } catch (error) {
    Log.d(`MiniCourseManager unzip fail,key : ${key}, savePath : ${file}, err : `, error);
    throw error;
  }
  Log.i(`debug unzip success,key : ${key}, savePath : ${file}`);
  DataDB.setItem(versionKey(key), entry.version);
}

/** Calls `onFinish` per game and resolves after the last. With `isSync`, stops at the first failure. */
export async function downloadByGameKeys(
  gameKeys: string[],
  onFinish: (isDone: boolean) => void,
  onProgress: (gameKey: string, progress: number) => void,
  isSync = false,
  packId?: number,
) {
  const download = (gameKey: string) =>
    new Promise<boolean>(end => {
      const callbacks: GameLoadCallbacks = {
        onProgress: progress => onProgress(gameKey, progress),
        onSuccess: () => end(true),
        onError: () => end(false),
      };
      PackageManager.getInstance().downloadGame(gameKey, callbacks, packId);
    });
  if (!isSync) {
    await Promise.all(gameKeys.map(async gameKey => onFinish(await download(gameKey))));
    return;
  }
  let isGoing = true;
  for (const gameKey of gameKeys) {
    isGoing &&= await download(gameKey);
    onFinish(isGoing);
  }
}

/** The archives first, then the games. */
async function load(owner: Owner, archives: Owner['archives'], callbacks: Callbacks = {}, {isSync}: Options = {}) {
  const {onProgress, onSuccess, onFail} = callbacks;
  const fail = (reason: unknown) => {
    onFail?.(reason);
    throw reason;
  };
  await Promise.all(archives.map(archive => install(archive, owner).catch(fail)));

  Log.i('debug gamekeyList', owner.gameKeys);
  const progress = new Map(owner.gameKeys.map(key => [key, 0]));
  const ends: boolean[] = [];
  await downloadByGameKeys(
    owner.gameKeys,
    isDone => ends.push(isDone),
    (key, fraction) => onProgress?.(mean([...progress.set(key, fraction).values()])),
    isSync,
    owner.packId,
  );
  if (ends.includes(false)) fail('some game download fail');
  onSuccess?.();
  return true;
}

/**
 * Downloads what a lesson needs in addition to its pack. Rejects after the first `onFail`; a retry skips what is
 * already installed.
 */
export async function downloadLessonResource(lessonId: number, callbacks?: Callbacks, options?: Options) {
  const lesson = lessonOwner(lessonId);
  return load(lesson, outdated(lesson), callbacks, options);
}

/** The same for a course. Its archives are always downloaded again; an unknown course has nothing to load. */
export async function downloadMiniCourseResource(courseId: number, callbacks?: Callbacks, options?: Options) {
  if (!courseTree()?.courses[courseId]) return false;
  const course = courseOwner(courseId);
  return load(course, course.archives, callbacks, options);
}

function hasArchiveUpdate(owner: Owner, line: string) {
  const due = outdated(owner);
  due.forEach(() => Log.i(line));
  return due.length > 0;
}
const hasGameUpdate = ({gameKeys, packId}: Owner) =>
  gameKeys.some(key => PackageManager.getInstance().checkHotUpdate(key, packId));

export function checkLessonUpdate(lessonId: number) {
  const lesson = lessonOwner(lessonId);
  if (hasArchiveUpdate(lesson, 'debug lesson config update')) return true;
  Log.i('check gamekeyList : ', lesson.gameKeys);
  return hasGameUpdate(lesson);
}

export function checkMiniUpdate(courseId: number) {
  const course = courseOwner(courseId);
  if (hasArchiveUpdate(course, 'debug config update')) return true;
  Log.i('debug localTreeObj2', courseTree()?.courses[courseId]?.children);
  Log.i('debug gamekeyList : ', course.gameKeys);
  return hasGameUpdate(course);
}
