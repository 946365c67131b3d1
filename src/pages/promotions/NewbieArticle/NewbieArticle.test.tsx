import {act, fireEvent, screen} from '@testing-library/react';
import {GLOBAL} from '#/common/Global';
import {GameManager} from '#/managers/GameManager';
import {pass, renderPages, resetUser} from '#/testing';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {NewbieArticle} from '.';

test('the time of the first opening is stored, and a double tap on the button starts one game', async () => {
  jest.useFakeTimers({now: 1_800_000_000_000});
  resetUser();
  const startGame = jest
    .spyOn(GameManager.getInstance(), 'startGame')
    .mockImplementation(() => GLOBAL.navigator.navigate('Cocos', {} as never));
  const opened = () => LocalStorageHelper.newbieHomeBannerArticleViewUnixMillisecond;
  const {unmount} = await renderPages({'newbie-article': NewbieArticle});
  const first = opened();
  expect(first).toBeGreaterThanOrEqual(1_800_000_000_000);
  unmount();
  await pass(60_000);

  await renderPages({'newbie-article': NewbieArticle, Cocos: null});
  expect(opened()).toBe(first);
  const button = screen.getByRole('button', {name: '开始玩'});
  await act(async () => void [fireEvent.click(button), fireEvent.click(button)]);
  expect(startGame.mock.calls).toEqual([[{gameId: 'nim.1', gameSchema: 'Nim_Watermelon', level: 1}]]);
});
