import {screen} from '@testing-library/react';
import {storage} from '../../../common/storege';
import {renderPages, resetUser, setLanguage} from '#/testing';
import {FinishDaily} from '.';

test('a full phone celebrates too, though it cannot store that it did', async () => {
  setLanguage('zh');
  resetUser();
  jest.spyOn(storage, 'set').mockImplementation(() => {
    throw new Error('The store is full');
  });
  await renderPages({'finish-daily': FinishDaily});
  expect(screen.getByText('今日打卡成功')).toBeTruthy();
});
