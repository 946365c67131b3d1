import {screen} from '@testing-library/react';
import {store} from '#/state/DataStore';
import {buildCourse, pass, renderPages, resetUser, setCourse, setProgress} from '#/testing';
import {layOut} from '#/testing/layout';
import {Home} from '.';

const HEIGHT = 800;

test('after each finished lesson the path scrolls to the next one, also if the path is as long as before', async () => {
  jest.useFakeTimers();
  layOut([0, 0, 390, HEIGHT]);
  const path = () => screen.getByTestId('home-path');
  jest.spyOn(HTMLElement.prototype, 'offsetHeight', 'get').mockImplementation(function get(this: HTMLElement) {
    return this.parentElement === screen.queryByTestId('home-path') ? 10 * HEIGHT : HEIGHT;
  });
  resetUser();
  setCourse(buildCourse());
  await setProgress({});
  await renderPages({Home});
  await pass(500);

  for (const lessonId of [961, 1085]) {
    await setProgress({[lessonId]: 'A'});
    await pass(500);
    const middle = store.getState().util.currentLessonOffsetInPageByLevelId[7001]!;
    expect(middle).toBeGreaterThan(path().scrollTop);
    expect(middle).toBeLessThan(path().scrollTop + HEIGHT);
  }
});
