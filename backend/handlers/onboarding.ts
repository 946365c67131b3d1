import {beginnerQuestions} from '../../content/data/beginnerQuestions';
import {recommendedLevels} from '../../src/data/recommendedLevels';
import type {Handler} from '../Context';

export const fields: Record<string, Handler> = {
  childLevelRecommend: (_, {language}) => ({config: recommendedLevels(language)}),
  /** Preschool. */
  userSettingInfo: () => ({default_child_grade: 11}),
};

export const paths: Record<string, Handler> = {
  get_beginner_questions: (_, {language}) => beginnerQuestions(language),
  set_user_ability_answer: () => 'ok',
};
