import React, {memo, useReducer} from 'react';
import {cloneDeep, isEqual, omit} from 'es-toolkit';
import {GLOBAL} from '#/common/Global';
import {useDimensions} from '#/common/ScreenUtils';
import {useTimeout} from '#/hooks/useTimeout';
import {StoreManager} from '#/managers/StoreManager';
import {isOwnOrigin} from '#/utils/isOwnOrigin';
import {Log} from '#/utils/LogUtils';
import {formatRemoteString} from '#/utils/Utils';
import {DataElement, findKind} from '../DataElement';
import {fieldsOf, numberOf, recordsOf, scaleDeep, templatesOf, textOf, type Fields} from '../DataElement/fields';
import {componentProps, dynamicElements} from './elements';
import {factorsOf, withScale, withScalesOf, type ScalePair, type ScaleTable} from './scales';

export {LocalLottieView} from './LocalLottieView';
export {LoopFinalLottie} from './LoopFinalLottie';

/** Props of type `unknown` come unchecked from a layout file. */
type Props = {
  /** A name of `dynamicElements`. */
  type: unknown;
  props?: unknown;
  /** Child nodes: records with `subtype` in place of `type`. */
  children?: unknown;
  /** {id, originHeight, targetHeight, originWidth, targetWidth} defines a scale, {scaleWithId} takes an earlier one. */
  scaleConfig?: unknown;
  /** A list of {key, value}: a dotted path into `props`, and the template that is filled into it. */
  calcObjList?: unknown;
  debug_name?: unknown;
  /** Milliseconds after which the templates are filled again. */
  refresh_time?: unknown;
  /** The pack's folder, relative to the documents folder, with a trailing slash. */
  resourcePath: string;
  /** The scales that the nodes before this one define. */
  scaleIdMap?: ScaleTable;
};

const NO_SCALES: ScaleTable = new Map();
const UNSCALED: ScalePair = {scaleX: 1, scaleY: 1};

function scaleOf(scaleConfig: unknown, table: ScaleTable) {
  if (!scaleConfig) return UNSCALED;
  const {scaleWithId, id} = fieldsOf(scaleConfig);
  const name = textOf(scaleWithId) || textOf(id);
  if (!name) Log.w('DynamicView scaleConfig err : ', JSON.stringify(scaleConfig));
  else if (!table.has(name)) Log.w('DynamicView scaleWithId not find : ', name);
  return table.get(name) ?? UNSCALED;
}

/** Own members only: a path through "__proto__" would write to every object of the app. */
const ownMember = (owner: unknown, name: string): unknown =>
  typeof owner === 'object' && owner && Object.hasOwn(owner, name) ? Reflect.get(owner, name) : undefined;

/** `openid` is the user's token, so only addresses on the app's own hosts get it. */
function fill(template: string) {
  const user = StoreManager.getInstance().getUserInfo();
  return formatRemoteString(template, isOwnOrigin(template) ? user : omit(user, ['openid']), {GLOBAL});
}

/** Fills the templates into `copy`. Entries whose path does not exist are ignored. */
function fillTemplates(copy: Fields, calcObjList: unknown) {
  for (const {key, template} of templatesOf(calcObjList)) {
    const path = key.split('.');
    const owner = path.slice(0, -1).reduce<unknown>(ownMember, copy);
    if (typeof owner !== 'object' || !owner) continue;
    Reflect.set(owner, path.at(-1)!, fill(template));
  }
  return copy;
}

function useRefresh(ms: number) {
  const [count, refresh] = useReducer((before: number) => before + 1, 0);
  useTimeout(refresh, ms > 0 ? ms : null, count);
}

function DynamicNode(node: Props) {
  const {type, scaleConfig, resourcePath, scaleIdMap = NO_SCALES} = node;
  useRefresh(numberOf(node.refresh_time));

  const size = useDimensions();
  const scales = withScale(scaleIdMap, scaleConfig, size);
  const scaled = fieldsOf(scaleDeep(node.props, factorsOf(scaleOf(scaleConfig, scales))));
  const props = componentProps(type, fillTemplates(scaled, node.calcObjList), resourcePath);

  const content = recordsOf(node.children).map((child, at, siblings) =>
    child.subtype === 'string' ? (
      textOf(fillTemplates(cloneDeep(child), child.calcObjList).text)
    ) : (
      <DynamicView
        key={at}
        {...nodeProps(child)}
        calcObjList={child.calcObjList}
        resourcePath={resourcePath}
        scaleIdMap={withScalesOf(scales, siblings.slice(0, at), size)}
      />
    ),
  );
  return <DataElement kind={findKind(dynamicElements, type)} props={props} content={content} />;
}

/** The `DynamicView` props of a node from a layout file. */
export const nodeProps = ({subtype, props, children, scaleConfig, debug_name, refresh_time}: Fields) => ({
  type: subtype,
  props,
  children,
  scaleConfig,
  debug_name,
  refresh_time,
});

/** Draws a tree of layout nodes, scaled to the app's area and with its templates filled from the user record. */
export const DynamicView = memo(DynamicNode, isEqual);
