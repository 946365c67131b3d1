// Measures what writing back the store costs an action that changes nothing stored, such as those of scrolling.
import {configureStore} from '@reduxjs/toolkit';
import {MergeActionType} from '#/data/actionTypes';
import type {GameRecord} from '#/data/types/game';
import {DataDB} from '#/service/DataDB';
import {updateGameInfo} from '#/state/actions/GameActions';
import {store} from '#/state/DataStore';
import {RootReducer} from '#/state/RootReducer';
import {utilSlice} from '#/state/reducers/utilSlice';

const ACTIONS = 1000;
/** A single action is too short for the browser's clock. */
const ROUNDS = 20;

const frames: FrameRequestCallback[] = [];
window.requestAnimationFrame = callback => frames.push(callback);
/** Runs at once, because the time between frames should not be measured. */
const nextFrame = () => frames.splice(0).forEach(callback => callback(0));

const plain = configureStore({
  reducer: RootReducer,
  middleware: defaults => defaults({serializableCheck: false, immutableCheck: false}),
});
const stores = {plain, store};

async function fill() {
  const tree = async (pack: number) =>
    (
      await fetch(`/android_asset/local_assets/resources_in_writablepath/ResourcePack/resource_${pack}/tree.json`)
    ).json();
  const [miniCourseTree, mallCourseTree] = await Promise.all([tree(-1), tree(-2)]);
  const chapter = {levels: Array.from({length: 30}, (_, score) => ({star: 3, score}))};
  const record: GameRecord = {1: chapter, 2: chapter, 3: chapter};
  const games = Object.fromEntries(Array.from({length: 100}, (_, game) => [`game_${game}`, record]));

  DataDB.init();
  for (const {dispatch} of [plain, store]) {
    dispatch({type: MergeActionType.miniCourse, payload: {miniCourseTree, mallCourseTree}});
    dispatch(updateGameInfo(games));
    nextFrame();
  }
}

/** In ms, with a display frame after each action. */
function measure(name: keyof typeof stores) {
  const {dispatch} = stores[name];
  const began = performance.now();
  for (let i = 0; i < ACTIONS * ROUNDS; i++) {
    dispatch(utilSlice.actions.changeScrolledUnitIndex({levelId: 7001, index: i}));
    nextFrame();
  }
  return (performance.now() - began) / ROUNDS;
}

Object.assign(window, {storeBench: {fill, measure}});
