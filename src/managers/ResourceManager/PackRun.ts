import {sum} from 'es-toolkit';
import {moveFile} from '../../../common/files';
import {RESOURCE_PACK_PATH, RESOURCE_PACK_TEMP_PATH} from '#/common/Constants';
import type {Dependency, PackRecord} from '#/data/types/resources';
import {EventManager, EventName} from '#/managers/EventManager';
import {checkDir, cpDir, getWritablePath, unlinkIfExists} from '#/utils/FileUtils';
import {callSafely} from '#/utils/callSafely';
import type {ResourceManager} from './index';
import {turnAt} from './turns';

export interface PackCallbacks {
  /** From 0 to 1. */
  onProgress?: (fraction: number) => void;
  onSuccess?: (pack: PackRecord) => void;
  onFail?: (error: unknown) => void;
}

/** `onProgress` is called again only when the sum over all files has grown by more than this. */
const STEP = 0.02;

/** One download of a pack, shared by concurrent callers. */
export class PackRun {
  /** `reported`: the sum that was last reported to the caller. */
  private callers: (PackCallbacks & {reported?: number})[] = [];
  private readonly fractions: number[];
  /** The folder in which the pack is put together, before it is moved to its place as a whole. */
  private readonly aside: string;
  private readonly place: string;
  private readonly done: Promise<true>;
  /** Downloaded files that are being moved or unpacked into the pack. */
  private readonly placing: Promise<unknown>[] = [];
  private hasFailed = false;

  constructor(
    private readonly manager: ResourceManager,
    private readonly id: number,
    private readonly pack: PackRecord,
    /** Called at the end of this run. Later requests start a new one. */
    private readonly onEnd: () => void,
  ) {
    this.fractions = pack.dependencies.map(() => 0);
    this.aside = getWritablePath(`${RESOURCE_PACK_TEMP_PATH}resource_${id}`);
    this.place = getWritablePath(`${RESOURCE_PACK_PATH}resource_${id}`);
    this.done = this.run();
  }

  join(caller: PackCallbacks) {
    this.callers.push({...caller});
    return this.done;
  }

  private async run(): Promise<true> {
    // The files of two runs must not mix.
    const turn = turnAt(this.place);
    await turn.acquire();
    let reason: string | undefined;
    try {
      await this.prepare();
      await Promise.all(this.pack.dependencies.map((dependency, index) => this.fetch(dependency, index)));
      // From here on, callers get this text instead of the error.
      reason = 'some game download fail';
      if (this.pack.dependencies.some(({type}) => type !== 'cocos')) await this.moveHome();
      this.finish();
      return true;
    } catch (error) {
      this.hasFailed = true;
      for (const {onFail} of this.end()) callSafely(onFail, reason ?? error);
      throw error;
    } finally {
      void Promise.allSettled(this.placing).then(() => turn.release());
    }
  }

  /** Starts with a copy of the installed pack, because a diff contains only the changes. */
  private async prepare() {
    await unlinkIfExists(this.aside);
    const isInstalled = await this.manager.checkLocalResourceExist(this.id);
    await (isInstalled ? cpDir(this.place, this.aside) : checkDir(this.aside));
  }

  private fetch(dependency: Dependency, index: number) {
    const {manager, id} = this;
    const {type, file_type, file_name} = dependency;
    const onProgress = (fraction: number) => this.report(index, fraction);
    dependency.parent_resource_id = id;
    if (file_type === 'json') dependency.local_path = `${RESOURCE_PACK_PATH}resource_${id}/${file_name}`;
    if (type === 'cocos') return manager.downloadCocosPackage(dependency, onProgress);
    return file_type === 'zip'
      ? manager.downloadZip(dependency, onProgress, this.addFile)
      : manager.downloadFile(dependency, onProgress, this.addFile);
  }

  /** After a failure the other downloads continue, and their files are left for the next run. */
  private readonly addFile = async (work: () => Promise<unknown>) => {
    if (this.hasFailed) return;
    const end = work();
    this.placing.push(end);
    await end;
  };

  private report(index: number, fraction: number) {
    this.fractions[index] = fraction;
    const all = sum(this.fractions);
    for (const caller of this.callers) {
      if (caller.reported !== undefined && all - caller.reported <= STEP) continue;
      caller.reported = all;
      callSafely(caller.onProgress, all / this.fractions.length);
    }
  }

  private async moveHome() {
    const {manager, id} = this;
    const known = manager.getResourceInfo(id);
    // If the app is killed before the new version is stored, the installed one is unknown. Version 0 marks it as
    // outdated, and as unusable for a diff.
    if (known) manager.updateAllResourceInfo({...manager.allResourceInfo, [id]: {...known, version: 0}});
    await checkDir(getWritablePath(RESOURCE_PACK_PATH));
    await moveFile(this.aside, this.place);
  }

  /** Removes the callers, so that they get no progress of downloads that are still running. */
  private end() {
    this.onEnd();
    const {callers} = this;
    this.callers = [];
    return callers;
  }

  private finish() {
    const {manager, id, pack} = this;
    if (manager.getResourceInfo(id)?.version !== pack.version) {
      manager.updateAllResourceInfo({...manager.allResourceInfo, [id]: pack});
    }
    callSafely(() => EventManager.getInstance().sendEvent(EventName.resourceDownloadFinished, {resource_id: id}));
    for (const {onSuccess} of this.end()) callSafely(onSuccess, pack);
  }
}
