import {MergeActionType} from '#/data/actionTypes';
import {ToastManager} from '#/managers/ToastManager';
import {store} from '#/state/DataStore';
import {byLang} from '#/utils';
import type {Cases} from './Case';

let requests = 0;
/** As a game asks for it; a toast stands for the answer that the game gets. */
function explain(video: string, title: string) {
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
