import {allLessons, type Lesson, packOf} from './lessons';
import {coursePacks} from './furtherCourses';
import type {Packs} from './Packs';
import {isGame} from './sections';

/** What the engine's games start from. The questions come from the lesson, practice set or test that runs. */
const settings = {
  maingame: {},
  topic: {background: '#8fd0ff'},
  fun_practice: {background: '#f5f7fa'},
  space_lesson: {background: '#8f78fb'},
};

/** "lesson_config.json": what each stage of a lesson asks. */
const lessonConfig = (lesson: Lesson) => ({
  lesson_id: lesson.id,
  sections: lesson.sections
    .filter(({id}) => isGame(id))
    .map(({id, stages}) => ({
      id,
      is_landscape: false,
      bundles: [{from: 'topic'}],
      levels: Object.fromEntries(stages.map(stage => [stage.id, stage.play(lesson)])),
    })),
});

export function addGamePacks(packs: Packs) {
  const topic = packs.game('topic', settings.topic);
  // These two are installed before the app shows anything, so the first lesson needs no network.
  packs.add(6, [packs.game('maingame', settings.maingame), topic]);
  packs.add(9, [packs.game('fun_practice', settings.fun_practice)]);

  for (const lesson of allLessons) {
    const id = packOf(lesson.id);
    const config = JSON.stringify(lessonConfig(lesson));
    // A lesson's main game stands first.
    packs.add(id, [topic, packs.file(id, {name: 'lesson_config.json', text: config})]);
  }
  const spaceLesson = packs.game('space_lesson', settings.space_lesson);
  for (const {id, lessons} of coursePacks) {
    packs.add(id, [spaceLesson, packs.file(id, {name: 'extend_course_config.json', text: JSON.stringify({lessons})})]);
  }
}
