import type {ComponentType} from 'react';
import {routeNames, type RouteName} from '#/data/routes';
import {EnvManager} from '#/managers/env/EnvManager';
import {CocosPage} from '#/pages/cocos';
import {DialogScreen} from '#/pages/dialog/DialogScreen';

/** Joins route and page. A route whose page is missing here shows the empty view. */
export const pages: Partial<Record<RouteName, ComponentType>> = {
  Cocos: CocosPage,
  dialog: DialogScreen,
};

const testPages: ReadonlySet<RouteName> = new Set<RouteName>([
  'debug',
  'debug1page',
  'debug2page',
  'debug3page',
  'error-view',
  'debug-pop-message',
  'debug-landscape',
  'debug-course',
  'problem-test',
  'debug-view',
  'debug-nest-scroll',
  'debug-error-boundary',
  'debug-canvas',
  'debug-animation',
  'spine-test',
  'spine-preview',
]);

/** Test pages exist only where the testers' tools have chosen another server. */
export const offeredRoutes = () =>
  EnvManager.getInstance().isReleaseEnv() ? routeNames.filter(name => !testPages.has(name)) : routeNames;
