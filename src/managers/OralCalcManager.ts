import {once} from 'es-toolkit';
import {STORE_RECENTLY_DISPLAY_ORAL} from '#/common/StorageKeys';
import {ExtraEvent, TaskCond} from '#/data/EventNames';
import type {OralProblemSetInfo, OralType} from '#/data/types/practice';
import {EventManager} from '#/managers/EventManager';
import {KnowledgeManager} from '#/managers/KnowledgeManager';
import {openPracticeGame} from '#/managers/PackageManager/practiceGame';
import {StoreManager} from '#/managers/StoreManager';
import {TaskManager} from '#/managers/TaskManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {storedRecord} from '#/service/storedRecords';
import {onUserEnter} from '#/service/userChange';

/** Where a set was started. */
export const OralCalcEntryPoint = {KousuanEntry: 'KousuanEntry', TingsuanEntry: 'TingsuanEntry'} as const;
export type OralCalcEntryPoint = keyof typeof OralCalcEntryPoint;

const currentGrade = () => String(StoreManager.getInstance().getGradeId());

/** Mental sums: remembers the set that was last shown in each grade, and starts one. */
export class OralCalcManager {
  static readonly getInstance = once(() => new OralCalcManager());

  /** Node id by grade id. */
  recently_display_oral: Record<string, number | undefined> = {};

  init() {
    this.recently_display_oral = storedRecord<Record<string, number>>(
      DataDB.getCurrentUserKey() + STORE_RECENTLY_DISPLAY_ORAL,
    );
  }
  reset() {
    this.init();
  }

  private keep(nodeId: number) {
    this.recently_display_oral = {...this.recently_display_oral, [currentGrade()]: nodeId};
    DataDB.setUserItemObj(STORE_RECENTLY_DISPLAY_ORAL, this.recently_display_oral);
  }
  /** By default the first set of the grade. */
  getGradeRecentDisplayOralNodeId() {
    const known = this.recently_display_oral[currentGrade()];
    if (known) return known;
    const first = KnowledgeManager.getInstance().getGradeOralInfo(Number(currentGrade()))?.children[0]?.node_id;
    if (first) this.keep(first);
    return first;
  }
  changeGradeRecentDisplayOralNodeId(nodeId: number) {
    this.keep(nodeId);
    EventManager.getInstance().sendEvent(ExtraEvent.setCurrentOralNodeId, nodeId);
  }

  startOralCalc({node_id}: Pick<OralProblemSetInfo, 'node_id'>, entry: OralCalcEntryPoint, type: OralType) {
    AnalyticsModule.clickEvent({eventName: `${entry}_OralCalc_Start`, eventDetail: String(node_id)});
    openPracticeGame({showOralExercise: [node_id, type]});
  }
}

onUserEnter(() => OralCalcManager.getInstance().reset());
TaskManager.getInstance().registerAsyncTask(TaskCond.PermissionInit, () => OralCalcManager.getInstance().init(), {
  debugName: 'OralCalcManager',
});
