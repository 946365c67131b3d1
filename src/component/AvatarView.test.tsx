import React from 'react';
import {fireEvent, screen} from '@testing-library/react';
import {ResourceInfoListManager} from '#/managers/ResourceInfoListManager';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {connectBackend, renderPages, routeName, settle} from '#/testing';
import {AvatarView, CurrentAvatarView} from './AvatarView';

const Page = () => (
  <>
    <AvatarView dressList={[2001, 1001, 7000, 1999, 9001]} disabled />
    <CurrentAvatarView />
  </>
);
const pictures = (role: string) =>
  [...screen.getByRole(role, {name: '我的装扮'}).querySelectorAll('img')].map(({src}) => src.split('/').at(-1));

test('a hat lies over the clothes, ids without a picture leave the head bare, and a tap opens the wardrobe', async () => {
  await connectBackend();
  await ResourceInfoListManager.getInstance().init();
  store.dispatch(updateUser({cur_dress: undefined}));
  await renderPages({Main: Page, DressSystem: null});
  await settle();
  expect(pictures('img')).toEqual(['0000.png', '1001_avatar.png', '2001_avatar.png']);
  expect(pictures('button')).toEqual(['0000.png']);
  fireEvent.click(screen.getByRole('button'));
  expect(routeName()).toBe('DressSystem');
});
