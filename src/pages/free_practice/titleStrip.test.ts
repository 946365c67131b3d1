import {centringOffset, markerAt, tableOf, titleColour} from './titleStrip';

const table = tableOf([60, 80, 100, 120]);
const slate = 'rgb(96, 105, 127)';
const white = 'rgb(255, 255, 255)';

test.each([
  {position: 0, marker: {left: 24, width: 60}, colours: [white, slate, slate, slate]},
  {
    position: 2.25,
    marker: {left: 189, width: 105},
    colours: [slate, slate, 'rgb(215, 218, 223)', 'rgb(136, 143, 159)'],
  },
  {position: 3, marker: {left: 264, width: 120}, colours: [slate, slate, slate, white]},
  // Dragged beyond the first chapter, and before anything is measured
  {position: -0.1, marker: {left: 18, width: 58}, colours: [white, 'rgb(80, 90, 114)', slate, slate]},
  {position: 7, marker: {left: 24, width: 0}, colours: [slate, slate, slate, slate]},
])('at $position the marker is at $marker', ({position, marker, colours}) => {
  const {left, width} = markerAt(position, table, 24);
  expect({left: Math.round(left), width: Math.round(width)}).toEqual(marker);
  expect(table.map(({index}) => titleColour(position, index))).toEqual(colours);
});

test('a title comes to the middle of the window, as far as the start of the strip allows', () => {
  const offsets = [0, 1, 2, 3, 4].map(index => centringOffset(table[index], 300, 24));
  expect(offsets).toEqual([0, 0, 190 + 24 - 150, 300 + 24 - 150, 0]);
});
