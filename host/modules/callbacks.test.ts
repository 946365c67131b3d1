import {guardCallbacks} from './callbacks';

test('a module can call a callback once', () => {
  const heard = jest.fn();
  const module = {ask: (question: string, answer: (text: string) => void) => [1, 2].forEach(() => answer(question))};
  guardCallbacks(module);
  expect(() => module.ask('?', heard)).toThrow('more than once');
  expect(heard.mock.calls).toEqual([['?']]);
});
