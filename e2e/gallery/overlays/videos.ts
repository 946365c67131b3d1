/*
 * Shows the video explanation by putting it in the store, where the app picks it up. No popup
 * manager or navigator is involved.
 */
import {MergeActionType} from '#/data/actionTypes';
import {ToastManager} from '#/managers/ToastManager';
import {store} from '#/state/DataStore';
import {byLang} from '#/utils';
import type {Cases} from './Case';

/**
 * Numbers the openings, so that a toast tells which one was answered.
 */
let requests = 0;
/** Opens the video as a game does. A toast replaces the answer to the game. */
function explain(video: string, title: string) {
  // A constant of this call: the first callback still says "answer 1" after a second opening.
  const request = ++requests;
  const videoExplain = {
    isVideoExplainVisible: true,
    videoExplainModel: {video, title},
    callback: () => ToastManager.getInstance().show({contentText: `answer ${request}`, delay: 3000}),
  };
  store.dispatch({type: MergeActionType.common, payload: {videoExplain}});
}

export const videos: Cases = {
  VideoExplain: () => explain('611', byLang('凑十法', 'Make a ten')),
  'VideoExplain, another': () => explain('1112', byLang('两位数除以一位数', 'Divide two digits')),
};
