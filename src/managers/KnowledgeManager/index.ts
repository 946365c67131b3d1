import {once} from 'es-toolkit';
import {ResType} from '#/data/Enumerations';
import {HandlerPriority, TaskCond} from '#/data/EventNames';
import type {GradeAndSemester} from '#/data/types/practice';
import {ResManager} from '#/managers/ResManager';
import {TaskManager} from '#/managers/TaskManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {Log} from '#/utils/LogUtils';

/** The practice content. */
export class KnowledgeManager {
  static readonly getInstance = once(() => new KnowledgeManager());

  private gradesAndSemesters: readonly GradeAndSemester[] = [];
  /** Version of the practice tree. */
  private curKnowledgeVersion = 0;

  async init() {
    Log.i('KnowledgeManager !!! curVersion !!! : ', this.curKnowledgeVersion);
    await this.initData();
    AnalyticsModule.set_super_properties({configuration_version: this.curKnowledgeVersion});
  }

  private async initData() {
    const resources = ResManager.getInstance();
    const {children: grades = []} = await resources.getFunPracticePressTree();
    this.gradesAndSemesters = grades.map(({grade_id, label, children}) => ({
      grade_id,
      label,
      semesters: children.map(semester => semester.label),
    }));
    this.curKnowledgeVersion = resources.getResConfig(ResType.fun_practice_press_tree).tree?.version ?? 0;
  }

  /** In the order of the content; none before the start has read it. */
  getGradesAndSemesters() {
    return this.gradesAndSemesters;
  }

  getKnowledgeVersion() {
    return this.curKnowledgeVersion;
  }
}

TaskManager.getInstance().registerAsyncTask(TaskCond.AppLoading, () => KnowledgeManager.getInstance().init(), {
  timeout: -1,
  debugName: 'KnowledgeManager',
  priority: HandlerPriority.AppLoading.KnowledgeManager,
});
