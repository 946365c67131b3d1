import {AcquiredMethod, DecorationItemState, FurnitureType} from '#/data/DataType';
import type {DressItem, FurnitureItem} from '#/data/types/dressUp';
import {fixedOrder, placeOf, replacePiece} from './room';
import {furnitureKind, outfitKind, sortIntoTabs} from './tabs';

const {NotExchanged, Exchanged} = DecorationItemState;
const outfit = (id: number, facts: Partial<DressItem> = {}): DressItem => ({
  id,
  part: Math.floor(id / 1000) as DressItem['part'],
  cost: 100,
  state: NotExchanged,
  type: 0,
  ...facts,
});
const piece = (type: FurnitureType, id = (10 + type) * 1000 + 1): FurnitureItem => ({
  id,
  version: 1,
  data: {furniture_id: id, type, cost: 100, is_show: true, img: {display: [], preview: []}},
});

test('a tab begins with unread rewards, goes on with what is owned, and ends with the dearest', () => {
  const reward = {state: Exchanged, acquired_method: AcquiredMethod.Reward};
  const items = [
    outfit(1001, {cost: 900}),
    outfit(1002, {cost: 200}),
    outfit(1003, {state: Exchanged, acquired_timestamp: 50}),
    outfit(1004, {...reward, acquired_timestamp: 70}),
    outfit(1005, {...reward, acquired_timestamp: 10}),
    outfit(1006, {...reward, acquired_timestamp: 20}),
    outfit(1007, {cost: 200}),
    outfit(2001),
  ];
  const {data, keys} = sortIntoTabs([items.pop()!, ...items], [1005, 1006, 1001], outfitKind);
  expect(keys).toEqual(['1000', '2000']);
  expect(data[1000]!.map(({id}) => id)).toEqual([1006, 1005, 1004, 1003, 1002, 1007, 1001]);
});

test('furniture whose state is unknown is for sale, and a type without a tab of its own comes first', () => {
  const unknown = piece(42 as FurnitureType);
  const owned = {...piece(FurnitureType.sofa, 17002), data: {...piece(FurnitureType.sofa).data, state: Exchanged}};
  const {data, keys} = sortIntoTabs(
    [piece(FurnitureType.sofa), owned, piece(FurnitureType.wall), unknown],
    [],
    furnitureKind,
  );
  expect(keys).toEqual(['52000', '11000', '17000']);
  expect(data[17000]!.map(({id}) => id)).toEqual([17002, 17001]);
});

test('the room has a wall, a floor and one piece of each type, from back to front', () => {
  const ids = (room: {id: number}[]) => room.map(({id}) => id);
  const room = fixedOrder([piece(FurnitureType.toy), piece(FurnitureType.window), piece(FurnitureType.floor)]);
  expect(ids(room)).toEqual([-2, 12001, 13001, 19001]);
  expect(ids(replacePiece(room, piece(FurnitureType.wall, 11002)))).toEqual([11002, 12001, 13001, 19001]);
  expect(ids(replacePiece(room, piece(FurnitureType.toy, 19003)))).toEqual([-2, 12001, 13001, 19003]);
});

test.each([
  [750, 600],
  [537, 720],
])('in a room of %i × %i the wall meets the floor, and all pieces fit inside', (width, height) => {
  const place = (type: FurnitureType) => placeOf(type, [width, height])!;
  const [wall, floor] = [place(FurnitureType.wall), place(FurnitureType.floor)];
  expect(wall.top + wall.height).toBeGreaterThanOrEqual(floor.top);
  expect(floor.top + floor.height).toBeCloseTo(height);
  for (const type of Object.values(FurnitureType)) {
    const {left, top, width: wide, height: high} = place(type);
    expect(left >= 0 && top >= 0 && left + wide <= width + 0.01 && top + high <= height + 0.01).toBe(true);
  }
  expect(placeOf(42 as FurnitureType, [width, height])).toBeUndefined();
});
