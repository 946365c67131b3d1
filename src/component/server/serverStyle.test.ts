import {serverStyle} from './serverStyle';

const convert = (style: object) => serverStyle(style, {scale: length => length * 2, factor: 5});

test('lengths are scaled, also when they come as strings; other numbers are not', () => {
  const lengths = {width: 3, height: '3', left: '-1.5', fontSize: '.5'};
  expect(convert(lengths)).toEqual({width: 30, height: 30, left: -15, fontSize: 5});
  const others = {flex: '1', opacity: '0.5', shadowOpacity: 0.2, zIndex: 2, fontWeight: '700'};
  expect(convert(others)).toEqual({flex: 1, opacity: 0.5, shadowOpacity: 0.2, zIndex: 2, fontWeight: '700'});
});

test('colours, keywords, percentages and lists pass unchanged', () => {
  const style = {
    width: '100%',
    color: '#123456',
    overflow: 'hidden',
    pointerEvents: 'box-none',
    shadowOffset: {width: 1, height: 2},
    transform: [{rotate: '-7.5deg'}, {scale: 2}, {translateX: '-50%'}],
  };
  expect(convert(style)).toEqual(style);
});

test.each([
  {opacity: 'half'},
  {borderTopWidth: '1px'},
  {borderRadius: '50%'},
  {fontSize: 0},
  {overflow: 1},
  {backgroundColor: {resource_paths: ['x']}},
  {pointerEvents: 'all'},
  {transform: [{scale: 'big'}]},
  {transform: [{rotate: 'left'}]},
  {transform: [null]},
])('%j, on which Android throws, is dropped', style => {
  expect(convert({...style, top: 1})).toEqual({top: 10});
});
