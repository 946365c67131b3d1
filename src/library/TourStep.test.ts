import {getFirstStep, getLastStep, getNextStep, getPrevStep, type TourStep} from './TourStep';

const step = (order: number, name = String(order)) => ({order, name}) as TourStep;

test('steps follow their order, and a removed step still leads to its neighbours', () => {
  const [one, two, four] = [step(1), step(2), step(4)];
  const table = {b: four, a: two, c: one};
  expect([getFirstStep(table), getLastStep(table)]).toEqual([one, four]);
  const around = (from: TourStep) => [getPrevStep(table, from), getNextStep(table, from)];
  expect([one, two, four, step(3), step(5)].map(around)).toEqual([
    [undefined, two],
    [one, four],
    [two, undefined],
    [two, four],
    [four, undefined],
  ]);
  expect(getFirstStep({})).toBeUndefined();
});
