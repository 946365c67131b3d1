import {ProblemSetEntry} from '../../../src/data/DataType';
import {GameKey} from '../../../src/data/Enumerations';
import type {RequiredPackage} from '../../../src/data/types/game';
import type {Payout} from '../AppSide';
import {Exam} from '../Exam';
import type {Answer, Prospect, Result} from '../kit/Host';
import {readSettings} from '../packages';
import {problemRecord, trackEnd} from '../records';
import type {Run} from '../Run';
import {averageTime, type Exercise, rightFormulas} from './Exercise';
import {type Launch, openLaunch} from './launch';
import {LEVEL_EVALUATION} from './levelEvaluation';

type ShareState = {showTips?: boolean; rewardCoins?: number} | null;

/** Plays whatever is practised outside the lessons, one exercise after the other, and the exams of courses. */
export class Practice {
  private background?: string;

  constructor(
    private readonly run: Run,
    private readonly launch?: Launch,
  ) {}

  async open(packages: RequiredPackage[]) {
    const {run, launch} = this;
    const start = await run.app.readStart();
    // An exam brings its own questions. A launch can then be left over from an exercise that was left while it loaded.
    if (start.lesson_config || !launch) return new Exam(run).open(start, packages);
    run.isSilent = launch.extInfo?.isSound === false;
    const settings = await run.whileRunning(readSettings(packages));
    this.background = settings.background;
    const exercise = await run.whileRunning(openLaunch(run, launch, settings));
    await run.waitForTitle();
    run.keepClear(start);
    this.play(exercise);
    run.app.report({kind: 'loaded'});
  }

  private play(exercise: Exercise) {
    const {run, background} = this;
    const {about, play, again, next, best = 0} = exercise;
    let result: Result | undefined;
    let answers: Answer[] = [];
    run.play(play, {
      level: about.node_id,
      background,
      // The app has to be asked again before each run.
      leavesForAgain: true,
      share: this.shareOf(exercise, () => answers),
      finished: (...played) => {
        [result, answers] = played;
        return this.finish(exercise, ...played);
      },
      leave: to => {
        if (to === 'next' && next) this.goOn(next());
        else if (to === 'again' && again && result) this.goOn(again(result));
        else run.exit();
      },
    });
    run.addScore = () => run.playOut(3, best + 1);
  }
  /** The result card stays until the next exercise has loaded. */
  private goOn(opening: Promise<Exercise>) {
    const {run} = this;
    run.whileRunning(opening).then(
      exercise => this.play(exercise),
      error => run.fail(error),
    );
  }

  private finish(exercise: Exercise, result: Result, answers: Answer[]): Prospect {
    const {app} = this.run;
    const {about, describe, verdict, report, again, next} = exercise;
    const {learning_type, node_id} = about;
    const given = answers.filter(({skipped}) => !skipped);
    if (given.length) trackEnd(app, {topic: GameKey.practice, ...about}, result, given);
    const detail = answers.map(problemRecord);
    if (result.un_answer) {
      app.tell('setCocosExercisQuit', {...about, detail});
      return {hasNext: false};
    }

    exercise.finished?.();
    const {star: stars, right, duration: game_duration} = result;
    const common = {...about, stars, right, problem_count: answers.length, game_duration, detail};
    // The app works out coins and pictures from the last result that it has received.
    const told = app.ask('setCocosExerciseRet', {...common, ...describe?.(result, answers)});
    const payout = async () => {
      await told;
      return (await app.askForReply<Payout>('getPracticeRewardCoins', {learning_type, node_id}))?.addCoins ?? 0;
    };
    return {
      verdict: verdict?.(result),
      coins: stars && learning_type !== LEVEL_EVALUATION ? payout() : undefined,
      hasNext: Boolean(next),
      report: report && (() => report(result, answers)),
      shareCoins: this.canEarn && exercise.poster === ProblemSetEntry.FunPractice ? this.readShareCoins() : undefined,
      isOnce: !again,
    };
  }

  // ───── Sharing ─────

  /** The English build has no chat apps, and a picture in the album pays nothing. */
  private get canEarn() {
    return this.run.language === 'zh';
  }
  private async readShareCoins() {
    const state = await this.run.app.askForReply<ShareState>('getProblemSetShareState');
    return state?.showTips ? (state.rewardCoins ?? 0) : 0;
  }
  /** For free practice, resolves when a friend has received the picture. Other exercises get no answer. */
  private shareOf({about, poster}: Exercise, answers: () => Answer[]) {
    if (!poster) return undefined;
    return () =>
      this.run.app.askForReply('showProblemSetPoster', {
        problemSetType: poster,
        node_id: about.node_id,
        right_num: answers().filter(({right}) => right).length,
        answer_num: answers().length,
        average_time: averageTime(answers()),
        right_formulas: rightFormulas(answers()),
      });
  }
}
