import {SectionId} from '#/data/Enumerations';
import type {ResourceImageRef} from '#/data/types/resources';
import {GameManager} from '#/managers/GameManager';
import {StoreManager} from '#/managers/StoreManager';
import {openingOf} from './openings';

export interface LoadingStep {
  title: string;
  icon: ResourceImageRef;
}

const stepOf = (title: string, sectionId: number): LoadingStep => ({
  title,
  icon: {local: `loading/section_${sectionId}.png`, remote_url: `zubrix/images/section_${sectionId}`},
});

/** Returns the steps of the running game's lesson, and the index of the section that is loading. */
export function loadingSteps(type: number, isChangedGameKey: boolean) {
  const sectionId = type % 1000;
  const {lesson_id = 0, level_id} = GameManager.getInstance().getInitParams() ?? {};
  const lesson = StoreManager.getInstance().getMiniCourseData()?.miniCourseTree?.lessons[lesson_id];
  const sections = (lesson?.sections ?? []).filter(({id}) => id !== SectionId.report);
  const index = sections.findIndex(({id}) => id === sectionId);
  const section = sections[index];
  if (!section) return {dots: [stepOf(openingOf(type).title, sectionId)], index: 0, from: 0};

  const titleOf = (id: number) => openingOf(type - sectionId + id).title;
  const dots = sections.map(({id, name}) => stepOf(titleOf(id) || name, id));
  // A game that continues with a section's first stage has just finished the previous section.
  const isNext = isChangedGameKey && section.children[0]?.level_id === level_id;
  return {dots, index, from: isNext ? Math.max(index - 1, 0) : index};
}
