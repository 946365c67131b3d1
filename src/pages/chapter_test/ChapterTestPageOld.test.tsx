import {act, fireEvent, screen} from '@testing-library/react';
import {GLOBAL} from '#/common/Global';
import {PackageManager} from '#/managers/PackageManager';
import {blankPages, renderScreens, resetUser} from '#/testing';

test('the final test of a course starts once in the practice game, with the lesson’s configuration', async () => {
  blankPages('Main', 'Cocos');
  resetUser();
  const open = jest.spyOn(PackageManager.getInstance(), 'navigateToGamePage');
  await renderScreens();
  const exam = {config: {skills: [1611], n: 10}, courseId: 3551, lessonId: 35514};
  await act(async () => GLOBAL.navigator.navigate('ChapterTestOld', {type: 'course', isFinishTest: false, ...exam}));
  const start = screen.getByText('开始');
  await act(async () => [1, 2].forEach(() => fireEvent.click(start)));
  expect(GLOBAL.navigator.getCurrentRoute()).toMatchObject({
    name: 'Cocos',
    params: {gameKey: 'fun_practice', resourceId: 9, loadingType: 'toast', isLandScape: false},
  });
  expect(open.mock.calls).toMatchObject([[{init: {gameKey: 'fun_practice', ...exam}}]]);
});
