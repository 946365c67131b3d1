/** @jest-environment node */
import {Resvg} from '@resvg/resvg-js';
import {range, uniq} from 'es-toolkit';
import {DressConfig} from '#/data/DressConfig';
import {DressType} from '#/data/DataType';
import {DressPart} from '#/data/Enumerations/rewards';
import type {DressResource, FurnitureResource} from '#/data/types/dressUp';
import {emptySlotPictures, slotFiles} from '../../art/outfits/slots';
import {picture} from '../../art/kit';
import {furniture} from './furniture';
import type {Item} from './Item';
import {dressList, outfits} from './outfits';

const record = <T>(item: Item) => item.describe(local => ({local, remote_url: ''}), 'zh') as T;
const folder = 'lottie_res/images/dress/';

test('an outfit has a picture of the right size for each slot of its part, and no file has the name of a slot', () => {
  const slots = Object.values(DressPart).flatMap(slotFiles);
  for (const item of outfits()) {
    const {type, img} = record<DressResource>(item);
    const worn = img.dress.map(({local}) => local);
    const sizes = (pictures: {w: number; h: number}[]) => pictures.map(({w, h}) => [w, h]);
    expect(sizes(worn.map(file => item.pictures[file]!))).toEqual(
      sizes(slotFiles(type).map(file => emptySlotPictures[folder + file]!)),
    );
    // A substring test: a file whose name merely contains a slot's file name fails too.
    expect(slots.filter(slot => worn.some(file => file.includes(slot)))).toEqual([]);
  }
});

test('a rabbit without outfits only shows its shadow', () => {
  // A picture counts as seen once one byte of its rendered pixels is above zero, so a fully
  // transparent slot drops out.
  const seen = Object.entries(emptySlotPictures).filter(([, {w, h, kids}]) =>
    new Resvg(picture(w, h, kids)).render().pixels.some(value => value > 0),
  );
  expect(seen.map(([file]) => file)).toEqual([`${folder}shadow.png`]);
});

test('every outfit that the app sells or gives exists, and no tab is empty', () => {
  const list = new Map(dressList().map(item => [item.id, item]));
  // The price in the list must be that of `DressConfig`; type 0 marks an outfit with a price.
  for (const {ID, cost} of DressConfig.Dress) expect(list.get(ID)).toMatchObject({cost, type: 0});
  // The shop lists the gift for registering.
  expect(list.get(1012)).toMatchObject({cost: 0, type: 0});
  // `range` leaves out its end, so the first two runs are 1013 to 1016 and 2013 to 2016. With no
  // price anywhere, `dressList` gives an outfit cost 0 and `NOT_FOR_SALE`, unlike 1012, whose cost
  // of 0 is stated.
  const given = [...range(1013, 1017), ...range(2013, 2017), 3007, 3008, 4007, 4008, 5008, 5009, 5010];
  for (const id of given) expect(list.get(id)).toMatchObject({cost: 0, type: DressType.NOT_FOR_SALE});
  // Sets compare both ways: a part without outfits fails, and so does an outfit of an unknown
  // part.
  expect(new Set(dressList().map(({part}) => part))).toEqual(new Set(Object.values(DressPart)));

  const pieces = furniture().map(item => record<FurnitureResource>(item));
  const shown = pieces.filter(({is_show}) => is_show);
  // Types come from all pieces, hidden ones included, so a type with nothing but hidden pieces
  // fails here rather than being skipped.
  for (const type of uniq(pieces.map(piece => piece.type))) {
    expect(shown.filter(piece => piece.type === type)).toHaveLength(3);
  }
  // The one hidden piece is the royal sofa, which would make four of its type above.
  expect(pieces.length - shown.length).toBe(1);
});
