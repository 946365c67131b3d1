/*
 * Runs the dressing page by itself, with the store and the data it needs prepared beforehand.
 */
import React from 'react';
import {Provider} from 'react-redux';
import {useLoaded} from '#/hooks/useLoaded';
import {DressUpManager} from '#/managers/DressUpManager';
import {FurnitureManager} from '#/managers/FurnitureManager';
import {ResourceInfoListManager} from '#/managers/ResourceInfoListManager';
import {DressContainer} from '#/pages/dress_up/DressContainer';
import {DataDB} from '#/service/DataDB';
import {store} from '#/state/DataStore';
import {furnish} from './screens/wardrobe';

/**
 * Each step is awaited before the next, with furnish last, after both managers are ready.
 * DressContainer mounts once this returns true; until then nothing is drawn.
 */
async function prepare() {
  DataDB.init();
  await ResourceInfoListManager.getInstance().init();
  await DressUpManager.getInstance().init();
  await FurnitureManager.getInstance().init();
  await furnish(640);
  return true;
}

/** The wardrobe without the app around it. */
export const Wardrobe = () =>
  useLoaded(prepare) && (
    <Provider store={store}>
      <DressContainer />
    </Provider>
  );
