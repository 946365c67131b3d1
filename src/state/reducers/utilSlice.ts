import {createSlice, type PayloadAction} from '@reduxjs/toolkit';
import {setAutoFreeze} from 'immer';
import {UserActionType} from '#/data/actionTypes';
import type {SectionRecord} from '#/data/types/course';
import type {UtilState} from '#/data/types/store';

// Managers change records after they have dispatched them.
setAutoFreeze(false);

const initialState: UtilState = {
  levelBarY: 0,
  unitLocationByLevelId: {},
  scrolledUnitIndexByLevelId: {},
  savedGameDataMap: {},
  scrollToTop: 0,
  isHomeScrolling: false,
  savedCocosData: {},
  currentLessonOffsetInPageByLevelId: {},
  currentLessonInViewport: 0,
  banners: [],
};

const sets =
  <Field extends keyof UtilState>(field: Field) =>
  (state: UtilState, {payload}: PayloadAction<UtilState[Field]>) => {
    state[field] = payload;
  };

type CocosData = UtilState['savedCocosData'];
type OfLevel<Value> = PayloadAction<{levelId: number} & Value>;

/** Where things lie on the home screen, and how far it is scrolled. */
export const utilSlice = createSlice({
  name: 'util',
  initialState,
  reducers: {
    layoutLevelBar: sets('levelBarY'),
    changeScrollToTop: sets('scrollToTop'),
    changeIsHomeScrolling: sets('isHomeScrolling'),
    updateCurrentLessonInViewport: sets('currentLessonInViewport'),
    banners: sets('banners'),

    changeScrolledUnitIndex(state, {payload: {levelId, index}}: OfLevel<{index: number}>) {
      state.scrolledUnitIndexByLevelId[levelId] = index;
    },
    updateUnitLocation(state, {payload: {levelId, location}}: OfLevel<{location: number[]}>) {
      state.unitLocationByLevelId[levelId] = location;
    },
    updateCurrentLessonOffsetInPage(state, {payload: {levelId, offset}}: OfLevel<{offset: number}>) {
      state.currentLessonOffsetInPageByLevelId[levelId] = offset;
    },
    updateSavedGameDataMap(state, {payload}: PayloadAction<UtilState['savedGameDataMap']>) {
      Object.assign(state.savedGameDataMap, payload);
    },
    /** With the key "", `value` is the whole map, otherwise one section's record. */
    savedCocosData(state, {payload: {key, value}}: PayloadAction<{key: string; value: CocosData | SectionRecord}>) {
      state.savedCocosData = key ? {...state.savedCocosData, [key]: value as SectionRecord} : (value as CocosData);
    },
  },
  extraReducers: builder =>
    builder.addCase(UserActionType.RESET_USER_INFO, state => ({
      ...state,
      scrolledUnitIndexByLevelId: {},
      savedGameDataMap: {},
      savedCocosData: {},
    })),
});
