import {countBy} from 'es-toolkit';
import type {WrongProblem, WrongProblemCount} from '../../src/data/types/practice';
import type {Handler} from '../Context';
import {problemPictures} from '../problems';
import {unsolvedProblems} from './sessions';

type Page = {level_id: number; batch_size: number; cursor: number};

export const fields: Record<string, Handler> = {
  /** Newest first. The cursor is the place of the next one. */
  wrongProblemsSequential({level_id, batch_size, cursor}: Page, context) {
    const start = Math.max(0, cursor);
    const problems = unsolvedProblems(context.session().kid)
      .filter(answer => answer.level_id === level_id)
      .toReversed()
      .slice(start, start + Math.max(0, batch_size));
    return {
      cursor: start + problems.length,
      wrong_problems: problems.map(({problem_id, answer, at}): WrongProblem => {
        const pictures = problemPictures(problem_id, answer, context.language);
        return {
          // All problems of a skill are one set.
          ps_id: Math.floor(problem_id / 1000),
          problem_id,
          level_id,
          ...pictures,
          backup_img_url: pictures.img_url,
          create_time: Math.floor(at / 1000),
        };
      }),
    };
  },

  wrongProblemsCounter({level_id_list}: {level_id_list: number[]}, context): WrongProblemCount[] {
    const counts = countBy(unsolvedProblems(context.session().kid), ({level_id}) => level_id);
    return level_id_list.map(level_id => ({level_id, unsolved_problem_count: counts[level_id] ?? 0}));
  },
};
