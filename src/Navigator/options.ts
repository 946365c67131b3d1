import type {NativeStackNavigationOptions} from '@react-navigation/native-stack';
import {pickBy} from 'es-toolkit';
import {platform} from '../../common/platform';
import {GLOBAL} from '#/common/Global';
import {calcOrientationForNavigator, calcPresentationForNavigator} from '#/common/ScreenUtils';
import {ProblemSetEntry} from '#/data/DataType';
import {ResourceId} from '#/data/Enumerations';
import type {RouteName, RouteParams} from '#/data/routes';
import type {Orientation, Presentation} from '#/data/types/navigation';

/** Omitted options keep the stack's defaults. */
interface ScreenOptions extends Pick<
  NativeStackNavigationOptions,
  'animation' | 'autoHideHomeIndicator' | 'gestureEnabled'
> {
  orientation?: Orientation;
  presentation?: Presentation;
}

// Two spellings of the same parameter: games and the parent gate use the first, web pages and others the second.
type GameSide = {isLandScape?: boolean};
type PageSide = {isLandscape?: boolean};

const present = calcPresentationForNavigator;
const turn = (isLandscape: boolean | undefined, landscape: 'landscape' | 'landscape_right') =>
  calcOrientationForNavigator(isLandscape ? landscape : 'portrait_up');

export function gameScreenOptions({
  isLandScape,
  gameKey,
  resourceId,
}: GameSide & {gameKey?: string; resourceId?: number}): ScreenOptions {
  const isOverScreen = gameKey === ProblemSetEntry.FunPractice || resourceId === ResourceId.skipUnitTest;
  return {
    orientation: turn(isLandScape, 'landscape'),
    presentation: present(isOverScreen ? 'containedTransparentModal' : 'fullScreenModal'),
    animation: isLandScape ? undefined : 'slide_from_bottom',
    autoHideHomeIndicator: true,
  };
}

export const transparentPortraitOptions = ({isLandScape}: GameSide): ScreenOptions => ({
  orientation: platform.name === 'android' ? 'portrait_up' : turn(isLandScape, 'landscape_right'),
  presentation: present('containedTransparentModal'),
  gestureEnabled: false,
});

export const slideUpSheetOptions = ({isLandScape}: GameSide): ScreenOptions => ({
  orientation: turn(isLandScape, 'landscape'),
  presentation: present(isLandScape ? 'fullScreenModal' : 'containedTransparentModal'),
  animation: 'slide_from_bottom',
});

export const loginScreenOptions = ({presentation}: {presentation?: Presentation}): ScreenOptions => ({
  orientation: turn(false, 'landscape'),
  presentation: presentation ?? present('fullScreenModal'),
  animation: presentation === 'push' ? 'slide_from_bottom' : 'default',
  gestureEnabled: false,
});

export const transparentFlagOptions = ({isLandscape}: PageSide): ScreenOptions => ({
  orientation: turn(isLandscape, 'landscape_right'),
  presentation: present('containedTransparentModal'),
  gestureEnabled: false,
});

export const containedModalSlideOptions = ({isLandScape}: GameSide): ScreenOptions => ({
  orientation: turn(isLandScape, 'landscape_right'),
  presentation: present('containedModal'),
  animation: 'slide_from_bottom',
  gestureEnabled: false,
});

export const containedModalOptions = ({isLandScape}: GameSide): ScreenOptions => ({
  orientation: turn(isLandScape, 'landscape_right'),
  presentation: present(platform.name === 'ios' ? 'transparentModal' : 'containedModal'),
  gestureEnabled: false,
});

export const paramDrivenOptions = ({
  orientation,
  presentation,
  gestureEnabled = true,
}: Pick<ScreenOptions, 'orientation' | 'presentation' | 'gestureEnabled'>): ScreenOptions => ({
  orientation: orientation && calcOrientationForNavigator(orientation),
  presentation: present(presentation),
  gestureEnabled,
});

export function languageSplitOptions({isLandscape}: PageSide): ScreenOptions {
  if (GLOBAL.shortLang === 'zh') return {presentation: present('fullScreenModal'), gestureEnabled: false};
  return transparentFlagOptions({isLandscape});
}

/** Options of the routes that differ from an ordinary screen. Each rule reads the parameters of its route. */
const rules: {[Name in RouteName]?: (params: Partial<NonNullable<RouteParams[Name]>>) => ScreenOptions} = {
  Cocos: gameScreenOptions,
  GameWeb: gameScreenOptions,
  CommonWeb: paramDrivenOptions,
  // The seek bar starts at the edge from which a swipe back would start.
  CommonVideo: () => ({
    orientation: turn(true, 'landscape'),
    presentation: present('fullScreenModal'),
    gestureEnabled: false,
  }),
  LevelChoose: () => ({gestureEnabled: false}),
  'course-detail': ({animation, ...params}) => ({...paramDrivenOptions(params), animation}),
  debug2page: () => ({presentation: present('fullScreenModal')}),
  'delete-kids': containedModalSlideOptions,
  dialog: () => ({...transparentFlagOptions({}), animation: 'fade'}),
  'game-detail': () => ({presentation: present('transparentModal'), animation: 'none', gestureEnabled: false}),
  kids: containedModalSlideOptions,
  login: loginScreenOptions,
  login_en: languageSplitOptions,
  'parental-control': transparentFlagOptions,
  register: languageSplitOptions,
  verify: containedModalSlideOptions,
};

/** Links and web pages can pass any parameters, and the native stack crashes the app on an unknown value. */
const knownValues: Record<keyof ScreenOptions, unknown[]> = {
  orientation: [
    'default',
    'all',
    'portrait',
    'portrait_up',
    'portrait_down',
    'landscape',
    'landscape_left',
    'landscape_right',
  ],
  presentation: ['card', 'modal', 'transparentModal', 'containedModal', 'containedTransparentModal', 'fullScreenModal'],
  animation: ['default', 'none', 'fade', 'slide_from_bottom', 'slide_from_left', 'slide_from_right'],
  autoHideHomeIndicator: [true, false],
  gestureEnabled: [true, false],
};

/** Returns the options for the native stack, which calls a pushed screen a "card". */
export function screenOptions(name: RouteName, params?: object | null): NativeStackNavigationOptions {
  const rule = rules[name] as ((params: object) => ScreenOptions) | undefined;
  const {presentation, ...options} = rule?.(params ?? {}) ?? {};
  return pickBy({...options, presentation: presentation === 'push' ? 'card' : presentation}, (value, option) =>
    knownValues[option].includes(value),
  );
}

export type Screen = {key: string; name: RouteName; params?: object};

export const isModal = ({name, params}: Screen) => (screenOptions(name, params).presentation ?? 'card') !== 'card';

/**
 * On iOS a card that is pushed above an open modal becomes a sheet: the modal shows behind it, and a swipe down closes
 * it. This presents it as a full page instead.
 */
export function stackOptions(routes: readonly Screen[], {key, name, params}: Screen): NativeStackNavigationOptions {
  const options = screenOptions(name, params);
  if (platform.name !== 'ios' || (options.presentation ?? 'card') !== 'card') return options;
  const below = routes.slice(
    0,
    routes.findIndex(route => route.key === key),
  );
  return below.some(isModal) ? {...options, presentation: 'fullScreenModal'} : options;
}
