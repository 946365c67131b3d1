import {pageAnimation} from './pageAnimation';

const animate = pageAnimation({width: 300, lift: 20, left: 40});

test.each([
  // Pages from the middle; shift, lift, scale, order, opacity
  [0, 40, 0, 1, 300, 1],
  [-0.5, -110, -10, 0.85, 150, 0.7],
  [1, 340, -20, 0.7, 0, 0.4],
  [-2, -560, -40, 0.7, 0, 0.4],
])('the look of a page that is %s pages from the middle', (progress, x, y, scale, order, opacity) => {
  const {transform, zIndex, opacity: seen} = animate(progress);
  const [translateX, translateY, size] = transform as [{translateX: number}, {translateY: number}, {scale: number}];
  const look = [translateX.translateX, translateY.translateY, size.scale, zIndex, seen];
  [x, y, scale, order, opacity].forEach((value, i) => expect(look[i]).toBeCloseTo(value));
});
