import {convertNumToEn} from './convertNumToEn';

test('English ordinals', () => {
  const places = [1, 2, 3, 4, 10, 11, 12, 13, 21, 22, 101, 111, 112, 213, 1003];
  expect(places.map(convertNumToEn).join(' ')).toBe(
    '1st 2nd 3rd 4th 10th 11th 12th 13th 21st 22nd 101st 111th 112th 213th 1003rd',
  );
});
