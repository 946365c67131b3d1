// What the page about a unit shows beside its lessons.
import {uniqBy} from 'es-toolkit';
import type {CourseNode} from '#/data/types/course';
import type {Level, Unit} from '../questions/skills';
import type {ByLanguage} from '../questions/types';
import {amount} from './furtherCourses';
import {countTaught, type Lesson} from './lessons';
import type {Language} from './Packs';
import {cardPicture, tagPicture} from './pictures';
import {isGame} from './sections';

/** About how many minutes a child needs for a section. */
const SECTION_MINUTES = 3;

/**
 * The keys also choose the icons, through `tagPicture`.
 */
const titles = {
  learn: {zh: '你会学到', en: 'You will learn'},
  ways: {zh: '怎么学', en: 'How you learn'},
  goal: {zh: '适合谁', en: 'Best for'},
  time: {zh: '学多久', en: 'How long'},
} satisfies Record<string, ByLanguage>;

export function unitDetails(
  level: Level,
  unit: Unit,
  lessons: Lesson[],
  language: Language,
): Pick<CourseNode, 'tagged_items' | 'pictures'> {
  // A section counts once for each lesson that has it, which the estimate of minutes needs. `item`
  // drops the repeated names later.
  const played = lessons.flatMap(({sections}) => sections.filter(({id}) => isGame(id)));
  // Rounded up to the next five minutes: 4 sections take 12, shown as 15. Without any sections it
  // is 0.
  const minutes = Math.ceil((played.length * SECTION_MINUTES) / 5) * 5;
  // The set keeps the first of equal tags and their order, so "Explore" from ten lessons shows
  // once.
  const item = (kind: keyof typeof titles, tags: string[]) => ({
    title: titles[kind][language],
    icon: tagPicture(kind),
    tags: [...new Set(tags)],
  });
  // The tags for learning come from the unit's skills, those for ways and time from the lessons
  // passed in.
  return {
    tagged_items: [
      item(
        'learn',
        unit.skills.map(({name}) => name[language]),
      ),
      item(
        'ways',
        played.map(({name}) => name[language]),
      ),
      item('goal', [level.audience[language]]),
      item('time', [
        amount[language](countTaught(lessons)),
        {zh: `约${minutes}分钟`, en: `about ${minutes} min`}[language],
      ]),
    ],
    // Skills can share a picture.
    pictures: uniqBy(unit.skills.map(cardPicture), ({local}) => local),
  };
}
