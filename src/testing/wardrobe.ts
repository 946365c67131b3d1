import {DecorationItemState} from '#/data/DataType';
import {DressUpManager} from '#/managers/DressUpManager';
import {FurnitureManager} from '#/managers/FurnitureManager';
import {ResourceInfoListKeyType, ResourceInfoListManager} from '#/managers/ResourceInfoListManager';
import {RewardSystemManager} from '#/managers/RewardSystemManager';
import {store} from '#/state/DataStore';
import type {RandomPhone} from './randomPhone';

/** Fetches the catalogue. It ships with the app's files, which a `RandomPhone` doesn't have. */
export function fetchCatalogue() {
  const catalogue = ResourceInfoListManager.getInstance();
  const isComplete = Object.values(ResourceInfoListKeyType).every(kind => catalogue.getResourceInfoList(kind));
  if (isComplete) FurnitureManager.getInstance().initFurnitureList();
  else catalogue.updateResourceInfoList();
}

export const openWardrobe = () =>
  Promise.all([
    DressUpManager.getInstance().syncDressData(),
    FurnitureManager.getInstance().syncFurnitureData(),
    RewardSystemManager.getInstance().syncRemoteCurCoins(),
  ]);

/** Fetches the catalogue, then opens the wardrobe. */
export async function visitWardrobe(phone: Pick<RandomPhone<unknown>, 'wait' | 'finish'>) {
  fetchCatalogue();
  await phone.wait(10_000);
  fetchCatalogue();
  await phone.finish(openWardrobe());
}

/** The ids of the items that the wardrobe shows as owned. */
export async function ownedThings() {
  const outfits = await DressUpManager.getInstance().getDressList();
  const pieces = await FurnitureManager.getInstance().getFurnitureList();
  const things = [...outfits, ...pieces.map(({id, data}) => ({id, state: data.state}))];
  return things.filter(({state}) => state !== DecorationItemState.NotExchanged).map(({id}) => id);
}

/** The reward for the registration, which only the account's first kid gets. */
export function welcomeGift() {
  const {is_registered_user, subid} = store.getState().user;
  return is_registered_user && subid === 1 ? {coins: 150, things: [1012]} : {coins: 0, things: []};
}
