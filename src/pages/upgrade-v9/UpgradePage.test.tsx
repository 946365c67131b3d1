import {fireEvent, screen} from '@testing-library/react';
import {pass, renderPages, stack} from '#/testing';
import {UpgradePage} from '.';

test('the button to the home appears after 11 seconds', async () => {
  jest.useFakeTimers();
  await renderPages({'upgrade-v9': UpgradePage, Main: null});
  await pass(10_900);
  expect(screen.queryByRole('button')).toBeNull();
  await pass(100);
  fireEvent.click(screen.getByRole('button'));
  await pass(400);
  // The back key must not return to the film.
  expect(stack()).toEqual(['Main']);
});
