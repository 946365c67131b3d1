import {OPEN_QUESTION} from '../quiz';
import {playByHand} from './game';
import type {Grade} from './guide';
import {TURN, type Hand} from './hand';
import type {Home} from './home';

const GAMES = 5;
/** Time until a game's buttons respond, after its stars have appeared. */
const STARS = 2200;
/** Time until the celebration of a check-in shows its button, after the coins. */
const COINS = 5000;

export function lessonOf(hand: Hand, home: Home, grade: Grade) {
  const {app, build, see, say, advance, panel, button, tap, arrive, pass} = hand;
  const video = button(say('视频', 'Watch'));
  const done = say('完成', 'Done');
  const question = app.locator(OPEN_QUESTION);

  /** From the lesson's page and back to it. Watched to its end it brings three stars, skipped one. */
  async function playVideo(isWatched: boolean) {
    await tap(video);
    const skip = say('跳过', 'Skip');
    await arrive('video-intro', say('视频讲解', 'Watch'), 1500);
    await arrive('video', skip);
    if (!isWatched) {
      await tap(skip);
      await arrive('video-skip', say('继续看', 'Keep going'));
      await tap(skip);
    }
    // A clip lasts about a minute.
    const next = app.getByRole('button', {name: /^(进入训练|Play )\d/});
    await see(next, 100_000, isWatched ? 2000 : undefined);
    await pass('video-stars', next, 1200);
    await advance(TURN);
  }

  /** What follows the first closing section of a day. `look`: called while the calendar is open. */
  async function celebrateCheckIn(look?: () => Promise<unknown>) {
    await pass('check-in', say('去看看礼物', 'See the gifts'), COINS);
    await arrive('calendar', button(say('月份', 'Months')));
    await look?.();
    await tap(button(say('返回', 'Back')));
    // On HarmonyOS the game's own button of this name stays behind the app.
    await pass('check-in-done', app.locator('[data-route="finish-daily"]').getByText(done, {exact: true}));
  }

  /** From the home to the medal on the lesson's page. Games after the first `byHand` ones are won on the panel. */
  async function playFirstLesson(byHand = 1, isVideoWatched = false) {
    const isNew = await home.seeHome();
    await tap(home.currentLesson);
    await arrive('lesson', video);
    await playVideo(isVideoWatched);
    await tap(button(say('探究 1', 'Explore 1')));
    for (let game = 1; game <= GAMES; game++) {
      const end = game < GAMES ? say('下一关', 'Next') : done;
      await advance(TURN);
      await see(question);
      if (game <= byHand) {
        await arrive(`game-${game}`, question);
        await playByHand(hand, end, grade === 'kindergarten' && game === 1);
      } else await panel('3 ★');
      await pass(`stars-${game}`, end, STARS);
    }
    await celebrateCheckIn();
    // The second half of a double tap must not reach the lesson page, even where it meets a button.
    await advance(200);
    await tap(app.getByRole('button', {name: say('报告', 'Report')}));
    await arrive('medal', app.getByTestId('medal-celebration'), 1300);
    await arrive('lesson-done', app.getByLabel(say('奖牌 A+', 'Medal A+'), {exact: true}));
    if (build === 'en') return;
    if (isNew) home.dueTours.push(['explore-tour', 2]);
    // It asks how the lesson was.
    await tap(button('关闭'), TURN);
  }
  async function countFullStars() {
    await see(button(say('探究 1，3 颗星', 'Explore 1, 3 stars')));
    await advance(TURN);
    return app.getByLabel(say('3 颗星', '3 stars'), {exact: true}).filter({visible: true}).count();
  }
  return {playVideo, celebrateCheckIn, playFirstLesson, countFullStars};
}
