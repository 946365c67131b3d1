import type {UnknownAction} from '@reduxjs/toolkit';
import {MergeActionType} from '#/data/actionTypes';
import type {CommonState} from '#/data/types/store';

const initial: CommonState = {
  videoExplain: {isVideoExplainVisible: false, videoExplainModel: {}},
  base64Image: null,
  capture: '',
};

export function CommonReducer(state = initial, {type, payload}: UnknownAction): CommonState {
  return type === MergeActionType.common ? {...state, ...(payload as Partial<CommonState>)} : state;
}
