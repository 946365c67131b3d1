import {fireEvent, screen} from '@testing-library/react';
import {UserExpGroupManager} from '#/managers/UserExpGroupManager';
import {store} from '#/state/DataStore';
import {buildCourse, pass, renderPages, resetUser, setCourse, setProgress} from '#/testing';
import {layOut} from '#/testing/layout';
import {Home} from '.';

const HEIGHT = 800;

beforeEach(async () => {
  jest.useFakeTimers();
  layOut([0, 0, 390, HEIGHT]);
  jest.spyOn(HTMLElement.prototype, 'offsetHeight', 'get').mockImplementation(function get(this: HTMLElement) {
    return this.parentElement === screen.queryByTestId('home-path') ? 10 * HEIGHT : HEIGHT;
  });
  jest.spyOn(UserExpGroupManager.getInstance(), 'checkV8HomeStyleSync').mockReturnValue(true);
  resetUser();
  setCourse(buildCourse());
  await setProgress({});
  await renderPages({Home});
  await pass(500);
});
const path = () => screen.getByTestId('home-path');

test('after each finished lesson the path scrolls to the next one, also if the path is as long as before', async () => {
  for (const lessonId of [961, 1085]) {
    await setProgress({[lessonId]: 'A'});
    await pass(500);
    const middle = store.getState().util.currentLessonOffsetInPageByLevelId[7001]!;
    expect(middle).toBeGreaterThan(path().scrollTop);
    expect(middle).toBeLessThan(path().scrollTop + HEIGHT);
  }
});

test('a path that was still scrolling brings no scroll button to the next level', async () => {
  fireEvent.scroll(path(), {target: {scrollTop: 3 * HEIGHT}});
  await pass(20);
  expect(store.getState().util.currentLessonInViewport).toBe(1);
  await setProgress({}, 7002);
  await pass(500);
  expect(store.getState().util.currentLessonInViewport).toBe(0);
});
