/*
 * Starts the test described by the app's start data, or shows a sheet saying that all is solved if
 * it names neither skills nor problems. `open` keeps the description in `wanted`, from which
 * `finish` later tells whether a unit was to be skipped and `askForMore` how many problems to
 * request. Results are tracked for each kind of test, but only a unit test gets a verdict.
 */
import type {TestPlay} from '../../content/questions/types';
import {SKIP_TEST_PASSED, SectionId} from '../../src/data/Enumerations';
import type {RequiredPackage} from '../../src/data/types/game';
import {element} from './kit/dom';
import type {Answer, Prospect, Result} from './kit/Host';
import {allSolvedSheet} from './kit/sheets';
import {table} from './kit/table';
import {texts} from './kit/texts';
import {readSettings} from './packages';
import {sendSectionLog, trackEnd} from './records';
import type {Run} from './Run';

const WRONG_PROBLEMS = 'wrong_problems';
/** Number of wrong problems that the app prepares if the game names none. */
const BATCH = 5;

/** Plays a test that the server has put together: to skip a unit, of wrong problems, or a recommended practice. */
export class Test {
  private wanted: TestPlay = {};

  constructor(private readonly run: Run) {}

  async open(packages: RequiredPackage[]) {
    const {run} = this;
    const start = await run.app.readStart();
    const {tests = {}} = await run.whileRunning(readSettings(packages));
    const wanted = (this.wanted = (start.lesson_config ?? {}) as TestPlay);
    // The unit to skip to decides first, even if a module is named as well; with neither, the test
    // counts as one of wrong problems. The kind also picks the title and background from the
    // settings.
    const kind = wanted.to_course_node_id ? 'skip_unit' : (wanted.module_name ?? WRONG_PROBLEMS);
    const {title, background} = tests[kind] ?? {};

    await run.waitForTitle();
    run.keepClear(start);
    if (wanted.skills?.length || wanted.problems?.length) {
      run.play(
        {...wanted, title},
        {
          level: 1,
          background,
          leavesForAgain: kind === WRONG_PROBLEMS,
          finished: (result, answers) => this.finish(result, answers),
          leave: to => {
            if (to === 'again') void this.askForMore();
            else run.exit();
          },
        },
      );
    } else {
      this.showAllSolved(background);
    }
    run.app.report({kind: 'loaded'});
  }

  private finish(result: Result, answers: Answer[]): Prospect {
    const {app} = this.run;
    const {to_course_node_id, module_name} = this.wanted;
    trackEnd(app, {topic: module_name ?? WRONG_PROBLEMS, level_id: result.id}, result, answers);
    // Without a unit to skip to, or without a star, no section log is sent and the child sees no
    // verdict.
    if (!to_course_node_id || !result.star) return {hasNext: false};

    const {star, right, wrong, duration} = result;
    // One star is a fail and is logged as 1. Two or three are a pass, and both are logged as the
    // same `SKIP_TEST_PASSED`.
    const isPassed = star > 1;
    const stars = isPassed ? SKIP_TEST_PASSED : star;
    void sendSectionLog(app, {
      section_id: SectionId.unitSkipTest,
      stars,
      right,
      wrong,
      duration,
      to_course_node_id,
    });
    return {hasNext: false, verdict: isPassed ? texts.testPassed : texts.testFailed};
  }

  /** The app covers the game, fetches what is still wrong, and runs the game again. */
  private async askForMore() {
    const {app} = this.run;
    const {problems = [], level_id} = this.wanted;
    // Asks for as many problems as last time, but at least a batch: 3 become 5, while 8 stay 8.
    const count = Math.max(problems.length, BATCH);
    const failure = await app.ask<{err?: unknown} | null>('ZorService.loadingStart', {level_id, count});
    // On a failure, the app shows a message and offers to leave.
    if (!failure?.err) app.tell('ZorService.reShowCocos', {});
  }

  private showAllSolved(background?: string) {
    const {run} = this;
    run.show(screen => {
      const view = table({language: run.language, background});
      const leave = () => {
        run.sound('click');
        run.exit();
      };
      const frame = element('div', 'frame', allSolvedSheet(run.language, leave));
      view.append(frame);
      screen.append(view);
      // There are no questions to end early here, so `playOut` ignores the stars and just leaves
      // the game.
      return {end: () => view.remove(), playOut: () => run.exit()};
    });
  }
}
