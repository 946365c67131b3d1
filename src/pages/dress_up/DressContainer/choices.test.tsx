import {act, fireEvent, screen, waitFor} from '@testing-library/react';
import {PageType} from '#/data/Enumerations';
import {ApolloManager} from '#/managers/ApolloManager';
import {DressUpManager} from '#/managers/DressUpManager';
import {FurnitureManager} from '#/managers/FurnitureManager';
import {ResourceInfoListManager} from '#/managers/ResourceInfoListManager';
import {FunService} from '#/service/FunService';
import {store} from '#/state/DataStore';
import {connectBackend, renderPages, resetUser, setLayout, settle, signInGuest} from '#/testing';
import {DressContainer} from '.';

// Their frames are slow here.
jest.mock('../views/AnimationRabbit', () => ({AnimationRabbit: () => null}));
jest.mock('../views/AnimationFloor', () => ({AnimationFloor: () => null}));

const items = () => screen.getAllByText('已拥有').map(label => label.closest('[aria-selected]')!);
const marks = () => items().map(item => item.getAttribute('aria-selected') === 'true');

beforeAll(async () => {
  setLayout('portrait');
  await connectBackend();
  await ResourceInfoListManager.getInstance().init();
});

test.each([
  {
    page: PageType.Outfits,
    owned: {dress: [1001, 1002, 1003]},
    request: 'use_dress',
    fetch: () => DressUpManager.getInstance().syncDressData(),
    inUse: () => store.getState().user.cur_dress,
    chooseElsewhere: (id: number) => FunService.getInstance().useDress([id]),
  },
  {
    page: PageType.Furniture,
    owned: {furniture: [11_001, 11_002, 11_003]},
    request: 'useFurniture',
    fetch: () => FurnitureManager.getInstance().syncFurnitureData(),
    inUse: () => store.getState().user.cur_furniture,
    chooseElsewhere: (id: number) => ApolloManager.getInstance().useFurniture([id]),
  },
])('$page: the check mark follows the latest choice of two devices', async ({page, owned, request, ...choice}) => {
  resetUser();
  const {user_code} = await signInGuest();
  ApolloManager.getInstance().resetClient();
  await admin('kid', {user_code, set: owned});
  await Promise.all([DressUpManager, FurnitureManager].map(manager => manager.getInstance().init()));
  await renderPages({DressSystem: DressContainer}, [{name: 'DressSystem', params: {dressPageType: page}}]);
  await settle();
  await waitFor(() => expect(marks()).toEqual([false, false, false]));
  const [[first, second] = []] = Object.values(owned);

  // Of two choices without a network, the second one stays when the network returns.
  await admin('next', {match: request, http: 500, times: 2});
  for (const place of [0, 1]) fireEvent.click(items()[place]!);
  await settle();
  await act(choice.fetch);
  expect([marks(), choice.inUse()]).toEqual([[false, true, false], [second]]);

  await choice.chooseElsewhere(first!);
  await act(choice.fetch);
  expect([marks(), choice.inUse()]).toEqual([[true, false, false], [first]]);

  // If the server refuses a choice, its own one counts again.
  await admin('next', {match: request, code: 1102});
  fireEvent.click(items()[2]!);
  expect(marks()).toEqual([false, false, true]);
  await settle();
  expect([marks(), choice.inUse()]).toEqual([[true, false, false], [first]]);
});
