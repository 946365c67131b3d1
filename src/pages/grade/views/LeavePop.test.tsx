import React from 'react';
import {BackHandler} from 'react-native';
import {fireEvent, screen} from '@testing-library/react';
import {pressBack, renderView} from '#/testing';
import {LeavePop} from './LeavePop';

test.each([
  [{title: '', content1: '', content2: '', button1Title: ''}, '确认修改年级？练习和视频将换成新年级的内容取消确定'],
  [{title: 'ID', content1: ' ', content2: '1234', button1Title: '关闭', button2Title: '复制'}, 'ID 1234关闭复制'],
])('%j reads "%s"', async (texts, shown) => {
  const {container} = await renderView(<LeavePop {...texts} />);
  expect(container.textContent).toBe(shown);
});

test('presses and the back key don’t close it; its page handles them', async () => {
  const heard: string[] = [];
  const subscription = BackHandler.addEventListener('hardwareBackPress', () => heard.push('back') > 0);
  await renderView(<LeavePop cancel={() => heard.push('cancel')} confirm={() => heard.push('confirm')} />);
  await pressBack();
  for (const name of ['确定', '确定', '取消']) fireEvent.click(screen.getByRole('button', {name}));
  subscription.remove();
  expect(heard).toEqual(['back', 'confirm', 'confirm', 'cancel']);
});
