import {fillJsonText} from './JsonText';

test('values are inserted literally, and the text stays valid JSON', () => {
  const text = JSON.stringify(['+1000', '+10', 'a.png', 'axpng', 'name']);
  const map = {'+10': 'short', '+1000': 'name', 'a.png': '$& "b"\\', name: 'Zoë\n'};
  expect(JSON.parse(fillJsonText(text, map))).toEqual(['name', 'short', '$& "b"\\', 'axpng', 'Zoë\n']);
});
