import type {TestLook} from '../questions/types';

/** The tests that the server puts together: skipping a unit, wrong problems, and the modules of recommended practice. */
export const testLooks = {
  skip_unit: {title: {zh: '跳级测试', en: 'Skip-ahead test'}, background: '#8fd0ff'},
  wrong_problems: {title: {zh: '错题消灭', en: 'Mistake mission'}, background: '#b9b2ff'},
  strengthen: {title: {zh: '强化薄弱项', en: 'Getting stronger'}, background: '#ffc08a'},
  review: {title: {zh: '复习巩固', en: 'Remember this?'}, background: '#8fdcc0'},
  oral: {title: {zh: '口算加练', en: 'Quick sums'}, background: '#ffd66b'},
} satisfies Record<string, TestLook>;
