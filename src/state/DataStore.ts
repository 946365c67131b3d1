import {configureStore} from '@reduxjs/toolkit';
import {RootReducer} from './RootReducer';
import {storeMiddleware} from './storeMiddleware';

export const store = configureStore({
  reducer: RootReducer,
  // The state holds callbacks, and records that managers change in place.
  middleware: defaults => defaults({serializableCheck: false, immutableCheck: false}).concat(storeMiddleware),
});
export default store;
