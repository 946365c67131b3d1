import {uniq} from 'es-toolkit';
import {ProgressType} from '#/data/Enumerations';
import type {LessonConfig} from '#/data/types/course';
import type {GameLoadCallbacks} from '#/data/types/game';
import type {PackRecord} from '#/data/types/resources';
import {courseGames} from '#/managers/PackageManager/courseGames';
import {ResourceManager} from '#/managers/ResourceManager';
import {runningGame, setInitParams, startStamp} from '#/state/runningGame';
import {Log} from '#/utils/LogUtils';
import {allPackages, enginePackages, requiredPackage, unpack, UNPACK_FAILED} from './unpack';

const CONFIG_FILES = ['lesson_config.json', 'extend_course_config.json'];
const LOG_NAME = 'CocosPackageManager findCourseRequirePackages';

/** The third field of a lesson's game key. */
export const sectionIdOf = (gameKey: string) => Number(gameKey.split('_')[2]);

/** The configuration of a lesson, or of all lessons of a course. */
export const configFileOf = ({dependencies}: PackRecord) =>
  dependencies.find(({file_name = ''}) => CONFIG_FILES.includes(file_name));

/** The configuration of a course has no sections. */
async function readConfig(resourceId: number) {
  const packs = ResourceManager.getInstance();
  const pack = packs.getResourceInfo(resourceId);
  if (!pack) return void Log.e(`${LOG_NAME} resource is not find,id : `, resourceId);
  const file = configFileOf(pack);
  if (!file) return void Log.e(`${LOG_NAME} lessonConfigInfo is not find,resourceInfo: `, pack);
  // For a lesson that ships with the app, the config may exist only among the shipped files.
  const config = await packs.getConfigByResourceId<Partial<LessonConfig>>(resourceId, file.file_name!);
  if (!config) Log.e(`${LOG_NAME} lessonConfigInfo?.local_path is not exist,local_path : `, file.local_path);
  return config;
}

const bundlesOf = ({sections = []}: Partial<LessonConfig>, sectionId: number) =>
  sections.find(({id}) => id === sectionId)?.bundles;

/**
 * Returns the packages that the engine loads for a section. Also adds the lesson's configuration to the start
 * parameters of the running game.
 */
export async function findCourseRequirePackages(resourceId: number, sectionId: number) {
  const isCurrentStart = startStamp();
  const config = await readConfig(resourceId);
  if (!config) return [];
  const bundles = bundlesOf(config, sectionId);
  // A lesson that is a game of its own plays with its whole course's pack.
  if (!bundles) return allPackages(resourceId);

  if (isCurrentStart()) {
    const {lesson_id, lesson_config} = runningGame.initParams ?? {};
    setInitParams({lesson_config: {...config, id: lesson_id, lesson_type: lesson_config?.lesson_type}});
  }
  const packages = enginePackages(resourceId);
  return bundles.map(({from}) => {
    const version = packages.find(({game_key}) => game_key === from)?.version;
    if (version === undefined) throw new Error(`Pack ${resourceId} has no package "${from}"`);
    return requiredPackage(from, version);
  });
}

async function unpackSection(resourceId: number, sectionId: number, onProgress: (fraction: number) => void) {
  const bundles = bundlesOf((await readConfig(resourceId)) ?? {}, sectionId);
  if (!bundles) throw new Error(`Pack ${resourceId} has no section ${sectionId}`);
  await unpack(resourceId, onProgress, uniq(bundles.map(({from}) => from)));
}

/**
 * Unpacks each section once per version of its pack. Concurrent callers share the outcome; after a failure the next call
 * tries again.
 */
export async function unzipMiniCoursePackage(
  sectionKey: string,
  {onProgress, onSuccess, onError}: GameLoadCallbacks = {},
) {
  const section = courseGames().bundles[sectionKey];
  if (!section) return onError?.(UNPACK_FAILED);
  const pack = ResourceManager.getInstance().getResourceInfo(section.resourceId);
  if (section.pack !== pack) Object.assign(section, {pack, unpacked: undefined});
  const report = (fraction: number) => onProgress?.(fraction, ProgressType.Unzip);
  const unpacked = (section.unpacked ??= unpackSection(section.resourceId, sectionIdOf(sectionKey), report));
  try {
    await unpacked;
  } catch (error) {
    Log.e('CocosPackageManager unzipMiniCoursePackage : ', sectionKey, error);
    // Another caller may have restarted the unpacking.
    if (section.unpacked === unpacked) delete section.unpacked;
    return onError?.(UNPACK_FAILED);
  }
  return onSuccess?.();
}
