import type {ComponentType} from 'react';
import {ZorNativeModule} from '../modules/ZorNativeModule';
import {platform} from './platform';

let businessRoot: ComponentType | undefined;

/** The business package calls this while it runs: the start-up package never imports it. */
export function registerBusinessRoot(root: ComponentType) {
  businessRoot = root;
}

/** Runs the business package that was shipped with the app and gives its root component. */
export async function loadBusiness(): Promise<ComponentType> {
  if (!businessRoot) await ZorNativeModule?.loadScriptFromAsset?.(`bundles/business.${platform.name}.bundle`, false);
  if (!businessRoot) throw new Error('The business package has not named its root.');
  return businessRoot;
}
