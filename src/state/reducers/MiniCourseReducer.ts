import type {UnknownAction} from '@reduxjs/toolkit';
import {MergeActionType} from '#/data/actionTypes';
import type {MiniCourseState} from '#/data/types/store';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {Log} from '#/utils/LogUtils';

function readStored() {
  try {
    return LocalStorageHelper.miniCourseState;
  } catch (error) {
    Log.e('The stored course trees cannot be read : ', error);
    return null;
  }
}
const stored = readStored();

export function MiniCourseReducer(state = stored, {type, payload}: UnknownAction): MiniCourseState | null {
  return type === MergeActionType.miniCourse ? {...state, ...(payload as MiniCourseState)} : state;
}
