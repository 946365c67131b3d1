import {act, fireEvent, screen} from '@testing-library/react';
import {renderPages, routeName} from '#/testing';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {WhatIsYourAge} from '.';

test.each([
  ['', 'Continue', 0, false],
  ['00', 'Continue', 0, false],
  ['007', 'Continue', 7, true],
  ['150 years', 'Continue', 150, true],
  ['9', 'Skip', 0, true],
])('"%s" and "%s" store the age %d', async (text, button, age, isLeft) => {
  LocalStorageHelper.userAgeOfApp = 0;
  await renderPages({Main: null, 'what-is-your-age': WhatIsYourAge}, [{name: 'Main'}, {name: 'what-is-your-age'}]);
  fireEvent.change(screen.getByLabelText('Age'), {target: {value: text}});
  await act(async () => void fireEvent.click(screen.getByText(button)));
  expect([LocalStorageHelper.userAgeOfApp, routeName()]).toEqual([age, isLeft ? 'Main' : 'what-is-your-age']);
});
