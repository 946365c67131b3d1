import type {GameListNode} from '#/data/types/game';
import {skills} from '../questions/skills';
import type {Game} from './games/Game';
import {games, listNode} from './gameTree';
import {type Grade, gradesOf} from './grades';
import type {Language} from './Packs';

const COUNT = 4;

/** How many levels lie between what a game asks and what the grade learns. */
function distance({modes}: Game, {id, semesters}: Grade) {
  const learnt = semesters.flatMap(({levels}) => levels);
  const gaps = modes.flatMap(({play}) => {
    // These games adapt to the grade.
    if (play.skillsOfGrade?.[id]) return [0];
    return (play.skills ?? []).flatMap(code => learnt.map(level => Math.abs(skills.get(code)!.level - level)));
  });
  return Math.min(...gaps);
}

/** Cards of the catalogue: the games that suit the grade best. A game on the arena's page needs no recommendation. */
export function recommendedGames(gradeId: number, language: Language): GameListNode[] {
  const grades = gradesOf[language];
  const grade = grades.find(({id}) => id === gradeId) ?? grades[0]!;
  return games
    .filter(({modes}) => modes.some(({isDuel}) => !isDuel))
    .map(game => ({game, gap: distance(game, grade)}))
    .toSorted((a, b) => a.gap - b.gap)
    .slice(0, COUNT)
    .map(({game}) => listNode(game, language));
}

/** A shipped file for each semester, by name. The games come first in its list. */
export const recommendationFiles = (language: Language) =>
  Object.fromEntries(
    gradesOf[language].flatMap(({id, semesters}) =>
      semesters.map((_, i) => [`grade_${id}_${i}_${language}`, [recommendedGames(id, language)]]),
    ),
  );
