import type {UnknownAction} from '@reduxjs/toolkit';
import {MergeActionType, UserActionType} from '#/data/actionTypes';
import type {UserState} from '#/data/types/store';
import {type initUserInfo, type initUserToken, userFields} from '../actions/UserActions';
import {initialUser} from './initialUser';

export function UserReducer(state: UserState = initialUser(), action: UnknownAction): UserState {
  switch (action.type) {
    case UserActionType.RESET_USER_INFO:
      return {...state, ...initialUser()};
    case UserActionType.INIT_USER_INFO:
      return {...state, ...(action as ReturnType<typeof initUserInfo>).user};
    case UserActionType.INIT_USER_TOKEN: {
      const {user_token, user_code} = action as ReturnType<typeof initUserToken>;
      return {...state, user_token, user_code};
    }
    case UserActionType.FINISH_GUIDE:
      return {...state, is_finish_guide: true};
    case UserActionType.UPDATE_USER_STATE:
    case MergeActionType.user:
      return {...state, ...(action.payload as UserState)};
    default:
      return userFields.reduce(state, action);
  }
}
