/** @jest-environment node */
import type {Context} from '../Context';
import {fields} from './assessment';

test('two evaluations can be played, and the last one has a report', () => {
  const practice: object[] = [{learning_type: 1}];
  const context = {session: () => ({kid: {practice}})} as unknown as Context;
  const ask = () =>
    [fields.levelAssessmentRemainTimes, fields.levelAssessmentReport].map(f => f!({} as never, context));
  expect(ask()).toEqual([{count: 2}, {data: undefined}]);
  for (const client_timestamp of [1, 2, 3]) practice.push({learning_type: 10, client_timestamp});
  expect(ask()).toMatchObject([{count: 0}, {data: {client_timestamp: 3}}]);
});
