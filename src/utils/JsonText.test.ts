import {fillJsonText} from './JsonText';

test('whatever is put in arrives as it is, and the text stays JSON', () => {
  const text = JSON.stringify(['+1000', '+10', 'a.png', 'axpng', 'name']);
  const map = {'+10': 'short', '+1000': 'name', 'a.png': '$& "b"\\', name: 'Zoë\n'};
  expect(JSON.parse(fillJsonText(text, map))).toEqual(['name', 'short', '$& "b"\\', 'axpng', 'Zoë\n']);
});
