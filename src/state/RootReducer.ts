import {combineReducers} from '@reduxjs/toolkit';
import {CocosReducer} from './reducers/CocosReducer';
import {CommonReducer} from './reducers/CommonReducer';
import {DeviceReducer} from './reducers/DeviceReducer';
import {GameReducer} from './reducers/GameReducer';
import {MiniCourseReducer} from './reducers/MiniCourseReducer';
import {UserReducer} from './reducers/UserReducer';
import {utilSlice} from './reducers/utilSlice';

export const RootReducer = combineReducers({
  user: UserReducer,
  cocos: CocosReducer,
  devices: DeviceReducer,
  game: GameReducer,
  common: CommonReducer,
  miniCourse: MiniCourseReducer,
  util: utilSlice.reducer,
});
