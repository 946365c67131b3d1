import {PackId} from '#/data/Enumerations/resources';
import {allLessons, type Lesson, packOf, TEST_PACK} from './lessons';
import {evaluations} from './evaluations';
import {coursePacks} from './furtherCourses';
import {settingsOf} from './games/Game';
import {games, packOfGame} from './gameTree';
import type {Edition} from './next';
import type {Packs} from './Packs';
import {isGame} from './sections';
import {testLooks} from './testLooks';

/** "lesson_config.json": what each stage of a lesson asks. */
const lessonConfig = (lesson: Lesson, {plays}: Edition) => ({
  lesson_id: lesson.id,
  sections: lesson.sections
    .filter(({id}) => isGame(id))
    .map(({id, stages}) => ({
      id,
      is_landscape: false,
      bundles: [{from: 'topic'}],
      levels: Object.fromEntries(stages.map(stage => [stage.id, {...stage.play(lesson), ...plays[lesson.id]}])),
    })),
});

/** The packages of games only hold their looks. The questions come from the lesson, practice set or test that runs. */
export function addGamePacks(packs: Packs, edition: Edition) {
  const topic = packs.game('topic', {background: edition.lessonGround});
  // These two are installed before the app shows anything, so the first lesson needs no network.
  packs.add(6, [packs.game('maingame', {}), topic]);
  const practice = packs.game('fun_practice', {background: edition.practiceGround});
  packs.add(9, [practice]);
  packs.add(PackId.levelEvaluation, [practice, packs.game('level_evaluation', {evaluations})]);
  packs.add(TEST_PACK, [packs.game('easy_link', {tests: testLooks})]);

  for (const lesson of allLessons) {
    const id = packOf(lesson.id);
    const config = JSON.stringify(lessonConfig(lesson, edition));
    // The lesson's main game comes first.
    packs.add(id, [topic, packs.file(id, {name: 'lesson_config.json', text: config})]);
  }
  for (const game of games) {
    packs.add(packOfGame(game), [packs.game(game.key, settingsOf(game))]);
  }
  const spaceLesson = packs.game('space_lesson', {background: '#8f78fb'});
  for (const {id, lessons} of coursePacks) {
    packs.add(id, [spaceLesson, packs.file(id, {name: 'extend_course_config.json', text: JSON.stringify({lessons})})]);
  }
}
