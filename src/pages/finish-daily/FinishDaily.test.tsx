import {screen} from '@testing-library/react';
import {device} from '../../../host/libraries/device';
import {renderPages, resetUser, setLanguage} from '#/testing';
import {FinishDaily} from '.';

test('a full phone celebrates too, though it cannot store that it did', async () => {
  setLanguage('zh');
  resetUser();
  device.set({freeBytes: 0});
  await renderPages({'finish-daily': FinishDaily});
  expect(screen.getByText('今日打卡成功')).toBeTruthy();
});
