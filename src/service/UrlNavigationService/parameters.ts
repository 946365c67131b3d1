// Any app or web page can send a link, and host links hold text only: values are checked and converted here.
import {isPlainObject, isUndefined, mapValues, omitBy} from 'es-toolkit';
import type {RouteName, RouteParams} from '#/data/routes';
import {asNumber, asText} from '#/utils/convert';
import {isWebAddress} from '#/utils/isOwnOrigin';

export type LinkParams = Record<string, unknown>;

// Each returns undefined for a value that can't be converted.

/** A whole number from 1 up: a page that pops no screen cannot be left, and a game fails on a level below its first. */
export function asCount(value: unknown) {
  const count = Math.floor(asNumber(value) ?? 0);
  return count >= 1 ? count : undefined;
}

const flags = new Map(Object.entries({true: true, 1: true, false: false, 0: false}));
export const asFlag = (value: unknown) => (typeof value === 'boolean' ? value : flags.get(asText(value) ?? ''));

export const asWebAddress = (value: unknown) => (isWebAddress(value) ? value : undefined);

/** A link can't contain functions, so values in their place must not be called. */
const asFunction = (_value: unknown) => undefined;

type AnyParams = NonNullable<RouteParams[RouteName]>;
type NameIn<Params> = Params extends unknown ? keyof Params : never;
type ValueIn<Params, Name> = Params extends unknown ? NonNullable<Params[Name & keyof Params]> : never;
type Reader<Value> = [Value] extends [number]
  ? typeof asNumber
  : [Value] extends [boolean]
    ? typeof asFlag
    : [Value] extends [string]
      ? typeof asText
      : [Value] extends [(...args: never[]) => unknown]
        ? typeof asFunction
        : never;
type ReaderOf<Name> = Reader<ValueIn<AnyParams, Name>>;

/** Converters by name of the route parameter, for each number, flag, text or function. */
export type Readers = {
  [Name in NameIn<AnyParams> as [ReaderOf<Name>] extends [never] ? never : Name]: ReaderOf<Name>;
};

const readers: Readers = {
  animation: asText,
  bgcolor: asText,
  currentPopupId: asText,
  dressPageType: asText,
  entryPoint: asText,
  from: asText,
  gameKey: asText,
  knowledgeVersion: asText,
  loadingType: asText,
  loginPage: asText,
  loginType: asText,
  orientation: asText,
  page: asText,
  presentation: asText,
  routeName: asText,
  screen: asText,
  tintColor: asText,
  title: asText,
  type: asText,
  source: asWebAddress,

  category: asNumber,
  categoryId: asNumber,
  chapterIndex: asNumber,
  chapterTestId: asNumber,
  courseId: asNumber,
  course_id: asNumber,
  course_type: asNumber,
  entryType: asNumber,
  id: asNumber,
  index: asNumber,
  landscapeWidth: asNumber,
  lessonId: asNumber,
  lessonIndex: asNumber,
  levelIdInSection: asNumber,
  nodeId: asNumber,
  node_id: asNumber,
  popPages: asCount,
  productType: asNumber,
  psId: asNumber,
  report_id: asNumber,
  resourceId: asNumber,
  sectionId: asNumber,
  star: asNumber,

  autoCallback: asFlag,
  autoExit: asFlag,
  disableAutoPlay: asFlag,
  docFlow: asFlag,
  gestureEnabled: asFlag,
  hideNavHeader: asFlag,
  isCloseFrontPage: asFlag,
  isDialogHD: asFlag,
  isFinishTest: asFlag,
  isFromRecommendSection: asFlag,
  isFullScreen: asFlag,
  isHistory: asFlag,
  isLandScape: asFlag,
  isLandscape: asFlag,
  needBackToChapterList: asFlag,
  overFullScreen: asFlag,
  playSound: asFlag,
  previewLevel: asFlag,
  showNavBack: asFlag,

  callBack: asFunction,
  callback: asFunction,
  cocosModuleCB: asFunction,
  finalFinishLogin: asFunction,
  finishLogin: asFunction,
  onBack: asFunction,
  onClose: asFunction,
  successCallback: asFunction,
  updateWatchedVideosId: asFunction,
};

const readerByName = new Map<string, (value: unknown) => unknown>(Object.entries(readers));

/**
 * Popup buttons call `action`; `String` and `Number` call the other two. The popup queue itself drops the functions at
 * the top level of a record.
 */
const isCalled = (name: string) =>
  ['action', 'toString', 'valueOf'].includes(name) || readerByName.get(name) === asFunction;

/** Drops, at any depth, the fields that screens and popups would call. */
export function withoutFunctions(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(withoutFunctions);
  if (!isPlainObject(value)) return value;
  const fields = Object.entries(value).filter(([name]) => !isCalled(name));
  return Object.fromEntries(fields.map(([name, inner]) => [name, withoutFunctions(inner)]));
}

/**
 * Converts a link's fields into the parameters of a screen. Drops `state`, which a nested navigator would apply as its
 * own, and also converts `params`, which such a navigator passes to the tab in `screen`.
 */
export function routeParams({state, params, ...fields}: LinkParams): LinkParams {
  const read = mapValues(fields, (value, name) => (readerByName.get(`${name}`) ?? withoutFunctions)(value));
  return omitBy({...read, params: isPlainObject(params) ? routeParams(params) : undefined}, isUndefined);
}
