import {beginnerQuestions} from '../../content/data/beginnerQuestions';
import {gradesOf} from '../../content/data/grades';
import {recommendedLevels} from '../../src/data/recommendedLevels';
import type {OpenDevice} from '../driver';
import {TURN, type Hand} from './hand';
import type {Home} from './home';

/** The ids of the grades that a road can choose. */
export const grades = {kindergarten: 11, grade1: 21, grade2: 31, grade4: 51};
export type Grade = keyof typeof grades;

/** What the parent answers. A school child begins at the level recommended for the grade, or else at its first. */
export function answersOf(build: OpenDevice['build'], grade: Grade) {
  const place = gradesOf[build].findIndex(({id}) => id === grades[grade]);
  const offered = beginnerQuestions(build)[3]?.options[place] ?? [];
  const start = offered.find(({level_id}) => level_id === recommendedLevels(build)[grades[grade]]) ?? offered[0];
  const rows = gradesOf[build].slice(0, place + 1).filter(({id}) => id >= grades.kindergarten);
  // The Chinese guide asks for the year in the kindergarten, and otherwise for a topic.
  const detail = start?.option ?? (build === 'zh' ? '中班' : undefined);
  return {rows: rows.map(({label}) => label), detail, level: (start?.level_id ?? 7001) - 7000};
}

export function guideOf(hand: Hand, {dueTours}: Home, grade: Grade) {
  const {build, layout, platform, say, button, find, tap, arrive, pass} = hand;

  async function start(hasAccount: boolean) {
    if (build === 'zh') {
      await pass('consent', '同意并继续');
      await pass('launch', hasAccount ? '已有账号登录' : '开始学习');
    } else if (platform === 'ios') await pass('welcome', 'Start');
  }

  /** Ends with the press on the recommended level. Returns whether that was on a separate page, which a login follows. */
  async function answerQuestions() {
    const next = say('下一步', 'Next');
    // Tablets skip the question where the family has heard of the app.
    if (!/tablet|upright/.test(layout)) {
      await arrive('source', next);
      await tap(say('其他', 'The app store'));
      await tap(next, TURN);
    }
    const {rows, detail, level} = answersOf(build, grade);
    await arrive('grade', say('学前', 'Kindergarten'));
    // The wheel shows only the rows next to the chosen one.
    for (const row of rows) await tap(row, 500);
    await tap(next, TURN);
    if (detail) {
      await tap(detail);
      await arrive('detail', detail, 300);
      await tap(next);
    }
    const onPage = find(say(`从 L${level} 开始`, `Start at L${level}`));
    const onRoad = find(button(`L${level} 从这轮开始`));
    await arrive('level', onPage.or(onRoad));
    const hasLogin = !(await onRoad.isVisible());
    await tap(hasLogin ? onPage : onRoad);
    if (layout !== 'tablet') dueTours.push(['new-user-tour', 3]);
    return hasLogin;
  }
  return {start, answerQuestions};
}
