import blob from 'react-native-blob-util';
import {RESOURCE_PACK_PATH, RESOURCES_PACK_IN_WRITABLEPATH} from '#/common/Constants';
import {GLOBAL} from '#/common/Global';
import {changeInitialAppRouteName, initialAppRoute} from '#/common/screenRecords';
import {PackId} from '#/data/Enumerations';
import {TaskCond} from '#/data/EventNames';
import type {CourseTree} from '#/data/types/course';
import {ApolloManager} from '#/managers/ApolloManager';
import {ResourceManager} from '#/managers/ResourceManager';
import {StoreManager} from '#/managers/StoreManager';
import {TaskManager} from '#/managers/TaskManager';
import {UserExpGroupManager} from '#/managers/UserExpGroupManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {updateUser} from '#/state/actions/UserActions';
import {courseTree, currentLevelId, updateTrees} from '#/state/courses';
import {store} from '#/state/DataStore';
import {getAssetsPath, getWritablePath} from '#/utils/FileUtils';
import {Log} from '#/utils/LogUtils';
import type {MiniCourseManager} from './index';

/** The first tree version with the current kind of courses. */
const NEW_COURSES = 1727417363698;

// ───── From the phone ─────

const read = async (path: string): Promise<CourseTree> => JSON.parse(await blob.fs.readFile(path, 'utf8'));

/** The downloaded tree; the shipped one when there is none, or when it is broken. */
function readTree(packId: PackId) {
  const file = `resource_${packId}/tree.json`;
  return read(getWritablePath(RESOURCE_PACK_PATH + file)).catch(() =>
    read(getAssetsPath(RESOURCES_PACK_IN_WRITABLEPATH + file)),
  );
}

const isNewer = (tree: CourseTree, stored: CourseTree | undefined) => !stored || tree.version > stored.version;

async function reportGroups(title: string) {
  const groups = await UserExpGroupManager.getInstance().getUserExpGroups(true);
  AnalyticsModule.trackDebug(`${title}:${JSON.stringify(groups)}`);
}

async function takeCourseTree(manager: MiniCourseManager, tree: CourseTree, source: string) {
  const step = (name: string) =>
    AnalyticsModule.trackDebug(`${source} ${name}:${courseTree()?.version} ==> ${tree.version}`);
  step('success');
  updateTrees({miniCourseTree: await manager.processTree2(tree)});
  step('update');
}

/** Shows the upgrade video only when the app would start at the home, not during onboarding. */
function showUpgradeGuide() {
  if (initialAppRoute.name === 'Main') changeInitialAppRouteName('upgrade-v9');
}

/** Resolves when the newest trees on this phone are in the store. Newer ones from the server are loaded afterwards. */
export async function init(this: MiniCourseManager) {
  Log.i('MiniCourseManager init');
  this.isInit = true;
  const groups = UserExpGroupManager.getInstance();
  const stored = store.getState().miniCourse;
  const tree = await readTree(PackId.courseTree);
  if (isNewer(tree, stored?.miniCourseTree)) {
    if (stored?.miniCourseTree && Number(stored.miniCourseTree.version) < NEW_COURSES) {
      TaskManager.getInstance().registerTask(TaskCond.WillShowNavigation, showUpgradeGuide, {
        debugName: 'showUpgradeV9Guide',
      });
    }
    await takeCourseTree(this, tree, 'localMiniCourses');
    void reportGroups('localMiniCourses getUserExpGroups finish');
  } else if (tree.version === stored?.miniCourseTree?.version && groups.getIsUserExpGroupListPulled()) {
    // The groups arrived before `init`, when `processMiniCourseTree` does nothing.
    updateTrees({miniCourseTree: await this.processTree2(tree)});
  }

  const recommendCourse = this.getRecommendCourseData();
  if (recommendCourse) store.dispatch(updateUser({recommendCourse}));

  if (GLOBAL.shortLang === 'zh') {
    const mall = await readTree(PackId.mallTree);
    if (isNewer(mall, stored?.mallCourseTree)) updateTrees({mallCourseTree: this.processMallCourseTree(mall)});
  }
  void checkServer(this);
}

// ───── From the server ─────

async function checkServer(manager: MiniCourseManager) {
  if (StoreManager.getInstance().getUserToken()) manager.initRecommendCourse();
  await manager.fetchMiniCourses(courseTree()?.version).catch(error => Log.i('fetchMiniCourses', error));
  if (GLOBAL.shortLang === 'zh') {
    const mall = store.getState().miniCourse?.mallCourseTree;
    await manager.fetchMallCourses(mall?.version).catch(error => Log.i('fetchMallCourses', error));
  }
  const version = courseTree()?.version;
  AnalyticsModule.set_super_properties({miniCourseTree_version: version});
  Log.d('debug MiniCourseManager version : ', version, 'levelId : ', currentLevelId());
}

/**
 * Calls `take` with the pack's tree if that is newer than the stored one. Resolves before the download has finished.
 */
async function fetchTree(packId: PackId, version: number | undefined, take: (tree: CourseTree) => unknown) {
  const packs = ResourceManager.getInstance();
  if (!(await packs.checkResourceUpdate(packId))) {
    const installed = packs.getResourceInfo(packId);
    if (!installed) throw new Error(`The pack ${packId} is not installed`);
    const isBehind = Number(version) < Number(installed.version);
    if (!isBehind) return;
  }

  async function onSuccess() {
    try {
      const tree = await packs.getConfigByResourceId<CourseTree>(packId, 'tree.json');
      if (tree) await take(tree);
    } catch (error) {
      Log.w(`The tree of pack ${packId} stays as it was : `, error);
    }
  }
  void packs.downloadResource(packId, false, {onSuccess: () => void onSuccess()});
}

/** `version` is the stored tree's version. */
export function fetchMiniCourses(this: MiniCourseManager, version?: number) {
  return fetchTree(PackId.courseTree, version, async tree => {
    await takeCourseTree(this, tree, 'fetchMiniCourses');
    void reportGroups('getUserExpGroups finish');
    ApolloManager.getInstance()
      .childLevelRecommend()
      .catch(error =>
        Log.w('fetchMiniCourses', `childLevelRecommend failed:${JSON.stringify(error, ['name', 'message'])}`),
      );
  });
}

export function fetchMallCourses(this: MiniCourseManager, version?: number) {
  return fetchTree(PackId.mallTree, version, tree => updateTrees({mallCourseTree: this.processMallCourseTree(tree)}));
}
