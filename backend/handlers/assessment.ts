import type {Context, Handler} from '../Context';

/** Of a test that finds a kid's level. */
const LEARNING_TYPE = 10;
const TESTS = 2;

const played = (context: Context) =>
  (context.session().kid.practice ?? []).filter(({learning_type}) => Number(learning_type) === LEARNING_TYPE);

export const fields: Record<string, Handler> = {
  levelAssessmentRemainTimes: (_, context) => ({count: Math.max(0, TESTS - played(context).length)}),
  levelAssessmentReport: (_, context) => ({data: played(context).at(-1)}),
};
