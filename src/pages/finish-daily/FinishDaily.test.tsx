import {waitFor} from '@testing-library/react';
import {renderPages, resetUser} from '#/testing';
import {layOut} from '#/testing/layout';
import * as entrance from './useEntrance';
import {FinishDaily} from '.';

test('when the phone turns back after a landscape game, the coins fly to the counter’s new place', async () => {
  const animate = jest.spyOn(entrance, 'useEntrance');
  let x = 600;
  jest.spyOn(Element.prototype, 'getBoundingClientRect').mockImplementation(function measure(this: Element) {
    const isCounter = this.querySelectorAll('img').length === 1;
    return {left: isCounter ? x : 0, top: 0, width: 0, height: 0} as DOMRect;
  });
  const target = () => animate.mock.lastCall?.[1]?.x;
  const turn = layOut([0, 0, 0, 0]);
  resetUser();
  await renderPages({'finish-daily': FinishDaily});
  await waitFor(() => expect(target()).toBe(600));
  x = 150;
  turn();
  await waitFor(() => expect(target()).toBe(150));
});
