import {once} from 'es-toolkit';
import BlobUtil from 'react-native-blob-util';
import {LOCAL_CONFIG_ASSETS_PATH} from '#/common/Constants';
import {GLOBAL} from '#/common/Global';
import {TaskCond} from '#/data/EventNames';
import type {BeginnerQuestion, BeginnerQuestions} from '#/data/types/account';
import {TaskManager} from '#/managers/TaskManager';
import {FunService} from '#/service/FunService';
import {delay} from '#/utils';
import {getAssetsPath} from '#/utils/FileUtils';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {usableQuestions, withSource} from './forms';

export {KINDERGARTEN_YEARS} from './forms';

/** Milliseconds that a start waits for the server's list. */
const TIMEOUT = 3000;

/** Keeps the questions for new families on the device: the server's, else the last ones stored, else the shipped ones. */
export class BeginnerQuestionsManager {
  static readonly getInstance = once(() => new BeginnerQuestionsManager());

  /** Read only when nothing is stored, or something that the pages cannot show. */
  private shipped: BeginnerQuestion[] | undefined;

  async initQuestions() {
    const stored = LocalStorageHelper.beginnerQuestions;
    await this.keep(stored.length > 0 ? stored : await this.readShipped());
    // An answer that loses the race still replaces the list.
    await Promise.race([this.fetchQuestions(), delay(TIMEOUT)]);
  }

  /** The stored questions, with a shipped one in place of each missing or malformed one. */
  getQuestions() {
    const spare = usableQuestions(withSource(this.shipped ?? []));
    const stored = usableQuestions(LocalStorageHelper.beginnerQuestions);
    return stored.map((question, place) => question ?? spare[place]) as Partial<BeginnerQuestions>;
  }

  private async fetchQuestions() {
    const {data} = await FunService.getInstance().getBeginnerQuestions();
    if (data) await this.keep(data);
  }

  private async keep(questions: BeginnerQuestion[]) {
    const list = withSource(questions);
    if (usableQuestions(list).includes(undefined)) await this.readShipped();
    LocalStorageHelper.beginnerQuestions = list;
  }

  async readShipped() {
    const file = getAssetsPath(`${LOCAL_CONFIG_ASSETS_PATH}beginner_question_${GLOBAL.shortLang}.json`);
    this.shipped ??= JSON.parse(await BlobUtil.fs.readFile(file, 'utf8')) as BeginnerQuestion[];
    return this.shipped;
  }
}

TaskManager.getInstance().registerAsyncTask(
  TaskCond.PermissionInitOver,
  () => BeginnerQuestionsManager.getInstance().initQuestions(),
  {debugName: 'BeginnerQuestionsManager'},
);
