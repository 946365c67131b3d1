import {VoiceType} from '#/data/Enumerations';
import {UserExpGroupManager} from '#/managers/UserExpGroupManager';
import {byLang} from '#/utils';

type Opening = [zh: string, en: string, voice: string];

/** Title and voice of the loading screen, by section type. The English titles are the names on the cards. */
const openings: Record<number, Opening> = {
  1: ['互动学习', 'Explore', VoiceType.MINI_COURSE_SECTION_1],
  2: ['趣味训练', 'Train', VoiceType.MINI_COURSE_SECTION_2],
  3: ['综合挑战', 'Test', VoiceType.MINI_COURSE_SECTION_3],
  7: ['算力测试', 'Unit test', VoiceType.CALCULATE_TEST],
  1002: ['热身训练', 'Warm up', VoiceType.WARM_UP_TRAINING],
  1005: ['强化训练', 'Build up', VoiceType.INTENSIVE_TRAINING],
  1006: ['口算挑战', 'Sprint', VoiceType.ORAL_CHALLENGE],
  2002: ['热身训练', 'Warm up', VoiceType.WARM_UP_TRAINING],
  2005: ['强化训练', 'Build up', VoiceType.INTENSIVE_TRAINING],
  2006: ['实战训练', 'Sprint', VoiceType.PRACTICAL_TRAINING],
};
/** For users whose lessons have the new list of sections. */
const newOpenings: Record<number, Opening> = {
  1: ['原理探究', 'Explore', VoiceType.MINI_COURSE_SECTION_1_V9],
  2: ['趣味训练', 'Train', VoiceType.MINI_COURSE_SECTION_2_V9],
  3: ['综合测试', 'Test', VoiceType.MINI_COURSE_SECTION_3_V9],
};

export function openingOf(type: number): {title: string; voice?: string} {
  const isNew = UserExpGroupManager.getInstance().newSectionListPageExpGroupSync();
  const [zh = '', en = '', voice] = (isNew && newOpenings[type]) || openings[type] || [];
  return {title: byLang(zh, en), voice};
}
