import {act, fireEvent, screen} from '@testing-library/react';
import '#/component/OverFullScreen';
import {pass, pressBack, renderPages, renderView, stack} from '#/testing';
import {PrivacyPopupManager} from './PrivacyPopupManager';

test('the consent popup stays until it is dismissed, and each opening has its own actions', async () => {
  jest.useFakeTimers();
  const consent = PrivacyPopupManager.getInstance();
  const calls: string[] = [];
  const ask = (name: string) =>
    act(() =>
      consent.popUserPrivacyView(
        ...['agree', 'disagree', 'terms', 'policy'].map(to => () => calls.push(`${name} ${to}`)),
      ),
    );
  const press = (text: string) => fireEvent.click(screen.getByText(text));

  ask('too early');
  await renderPages({Main: null, Report: null}, [{name: 'Main'}, {name: 'Report'}]);
  await renderView(consent.getInitPopupView());
  expect(consent.getVisible()).toBe(false);

  ask('first');
  ['《服务条款》', '《隐私政策》', '不同意'].forEach(press);
  await pressBack();
  await pass(300);
  expect([consent.getVisible(), stack()]).toEqual([true, ['Main', 'Report']]);
  ask('second');
  press('同意并继续');
  await pass(300);
  expect(calls).toEqual(['first terms', 'first policy', 'first disagree', 'second agree']);

  act(() => consent.dismiss());
  expect([consent.getVisible(), screen.queryByText('不同意')]).toEqual([false, null]);
});
