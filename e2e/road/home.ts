import {TURN, type Hand} from './hand';

/** A step of a guided tour: the highlight moves, then the tooltip appears. */
const TOUR_STEP = 1500;

export function homeOf({app, say, panel, find, tap, arrive, pass}: Hand) {
  const currentLesson = find(app.getByRole('button').and(app.locator('[aria-selected=true]')));
  /** Each tour that comes before the home, with the number of its steps. */
  const dueTours: [string, number][] = [];

  /** Returns whether a tour came first. */
  async function seeHome(name = 'home', rest?: number) {
    const tours = dueTours.splice(0);
    for (const [tour, steps] of tours) {
      for (let step = 1; step < steps; step++) await pass(`${tour}-${step}`, say('下一步', 'Next'), TOUR_STEP);
      await pass(`${tour}-${steps}`, say('开始探索', 'Start exploring'), TOUR_STEP);
    }
    await arrive(name, currentLesson, rest);
    return tours.length > 0;
  }
  /** Once a day, the home announces a tournament with an unclaimed prize, and leads to its page. */
  async function closePrizeOffer() {
    await tap(say('去领取', 'Collect'), TURN);
    await panel('Back');
    await seeHome();
  }
  /** The child's progress, as shown on the home. */
  async function readHome() {
    await seeHome('home-done', 1500);
    const medal = app.getByLabel(say('奖牌 A+', 'Medal A+'));
    const withMedal = app.getByRole('button').filter({has: medal, visible: true});
    return {medals: await withMedal.allInnerTexts(), current: await currentLesson.innerText()};
  }
  return {currentLesson, dueTours, seeHome, closePrizeOffer, readHome};
}
export type Home = ReturnType<typeof homeOf>;
