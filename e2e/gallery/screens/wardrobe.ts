import {GLOBAL} from '#/common/Global';
import {STORE_FINISH_GOLD_GUIDE} from '#/common/StorageKeys';
import {AcquiredMethod, DecorationItemState} from '#/data/DataType';
import {PageType} from '#/data/Enumerations';
import {DressUpManager} from '#/managers/DressUpManager';
import {FurnitureManager} from '#/managers/FurnitureManager';
import {RewardSystemManager} from '#/managers/RewardSystemManager';
import {StoreManager} from '#/managers/StoreManager';
import {DataDB} from '#/service/DataDB';
import {changeDress, changeFurniture} from '#/state/actions/UserActions';
import type {Cases} from '../overlays/Case';
import {press} from '../press';

const WORN = [1002, 2001, 5001];
const GIFT = 2005;
const ROOM = [13001, 15001, 16001, 17001, 18001];

/** Sets up a kid with this many coins, who owns the shown outfits and furniture, and has received a gift. */
export async function furnish(coins: number, {isNew = false, isEmpty = false} = {}) {
  const [outfits, furniture, balance] = [
    DressUpManager.getInstance(),
    FurnitureManager.getInstance(),
    RewardSystemManager.getInstance(),
  ];
  // The server does not have this data.
  outfits.syncDressData = furniture.syncFurnitureData = balance.syncRemoteCurCoins = async () => {};
  balance.updateLocalCurCoins(coins);
  DataDB.setItem(STORE_FINISH_GOLD_GUIDE, String(!isNew));
  if (isEmpty) return;
  for (const item of await outfits.getDressList()) {
    if ([...WORN, GIFT].includes(item.id)) item.state = DecorationItemState.Exchanged;
    if (item.id === GIFT) Object.assign(item, {acquired_method: AcquiredMethod.Reward, acquired_timestamp: 1});
  }
  for (const {id, data} of await furniture.getFurnitureList()) {
    if (ROOM.includes(id)) data.state = DecorationItemState.Exchanged;
  }
  outfits.setUnReadDressIds([GIFT]);
  StoreManager.getInstance().dispatch(changeDress(WORN));
  StoreManager.getInstance().dispatch(changeFurniture(ROOM));
}

async function open(coins: number, page: PageType, kid?: Parameters<typeof furnish>[1]) {
  await furnish(coins, kid);
  GLOBAL.navigator.navigate('DressSystem', {dressPageType: page});
}

/** Presses the last item in sight that is for sale. */
const pressItem = () => press(/^\d{3,4}$/);

async function openWithoutCoins() {
  await open(5, PageType.Outfits);
  await pressItem();
  await press(/^(兑换|Get it)$/, 400);
}

export const wardrobe: Cases = {
  'Wardrobe room': () => void open(640, PageType.Furniture),
  'Wardrobe room, empty': () => void open(20, PageType.Furniture, {isEmpty: true}),
  'Wardrobe room, preview': () => void open(2640, PageType.Furniture).then(pressItem),
  'Wardrobe outfits': () => void open(12640, PageType.Outfits),
  'Wardrobe outfits, preview': () => void open(2640, PageType.Outfits).then(pressItem),
  'Wardrobe outfits, no coins': () => void openWithoutCoins(),
  'Wardrobe tips': () => void open(640, PageType.Outfits, {isNew: true}),
};
