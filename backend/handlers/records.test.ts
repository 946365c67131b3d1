/** @jest-environment node */
import type {Context} from '../Context';
import {paths} from './records';

test('a late or broken upload deletes no result', () => {
  const kid = {records: {}};
  const context = {session: () => ({kid})} as Context;
  const set = (data: object) => paths.set_user_data!({key: 'count', data} as never, context);
  set({1: {levels: [{star: 3}, {star: 1}], step: 1}});
  set({1: {levels: [{star: 2}], step: 2}, 2: {max_score: 5}});
  set({1: {levels: [null]}, 2: {}});
  expect(kid.records).toEqual({count: {1: {levels: [{star: 3}, {star: 1}], step: 2}, 2: {max_score: 5}}});
});
