// What the native side declares: the stand-ins for it refuse everything else.
import {readCodegen} from './codegen';
import {readTypes} from './typedModules';
import {readViewManagers} from './viewManagers';

export type Platform = 'android' | 'ios';
export type Kind = 'boolean' | 'number' | 'string' | 'array' | 'object' | 'function' | 'promise' | 'null';
/** Undefined: anything. */
export type Kinds = readonly Kind[] | undefined;
/** `hasRest`: more arguments may follow. */
export type Method = {params: Kinds[]; result: Kinds; hasRest?: boolean};
export type Declarations = {
  /** By name, with their methods. */
  modules: Map<string, Map<string, Method>>;
  /** By name, with their props. */
  views: Map<string, Map<string, Kinds>>;
  /** Those without a codegen spec. */
  typedViews: Set<string>;
};

export function readDeclarations(platform: Platform) {
  const declarations: Declarations = {modules: new Map(), views: new Map(), typedViews: new Set()};
  readTypes(declarations);
  readCodegen(declarations, platform);
  if (platform === 'android') readViewManagers(declarations);
  return declarations;
}
