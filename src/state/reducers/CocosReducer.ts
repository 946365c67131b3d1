import type {UnknownAction} from '@reduxjs/toolkit';
import {CocosActionType} from '#/data/actionTypes';
import type {CocosState} from '#/data/types/store';

const initial: CocosState = {isShow: false, gameKey: ''};

export function CocosReducer(state = initial, action: UnknownAction): CocosState {
  if (action.type !== CocosActionType.CHANGE_COCOS) return state;
  const {isShow, gameKey} = action as CocosState & UnknownAction;
  return {...state, isShow, gameKey};
}
