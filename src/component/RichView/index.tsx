import React, {type ReactNode} from 'react';
import {cloneDeepWith, mapValues, omit, pick} from 'es-toolkit';
import {scaleSize} from '#/common/ScreenUtils';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {H5Module} from '#/service/H5Module';
import {logFailure} from '#/utils/logFailure';
import {useTabBarHeight} from '../BottomTabBarSub';
import {basicElements, DataElement, findKind, type ElementTable} from '../DataElement';
import {fieldsOf, isFields, isText, textOf, type Fields} from '../DataElement/fields';
import {ResourceImage} from '../DefaultImage';
import {LinearGradient} from '../LinearGradient';
import {CountDown} from '../server/CountDown';
import {serverStyle} from '../server/serverStyle';
import {HBase} from '../StyledText/HBase';
import {ZIndexedButton} from '../ZIndexedButton';
import {ZipLottie} from '../ZipLottie';

const CustomComponent: ElementTable = {
  CountDown: {component: CountDown, holds: 'nothing'},
  ZipLottie: {component: ZipLottie, holds: 'nothing'},
  LinearGradient: {component: LinearGradient},
  ResourceImage: {component: ResourceImage, holds: 'nothing'},
  ZIndexedButton: {component: ZIndexedButton},
  HBase: {component: HBase, holds: 'text'},
  RichView: {component: RichView, holds: 'nothing'},
};
const elements: ElementTable = {
  ...CustomComponent,
  ...pick(basicElements, ['View', 'Text', 'Image', 'Pressable', 'ScrollView']),
};

/** The functions that a press may run, by handler of the web bridge. */
const allowedActions = new Map<unknown, unknown[]>([
  ['urlNavigationService', ['handleUrl']],
  ['navigation', ['navigate', 'goBack', 'dispatch']],
]);

/** As a style value: the height that the tab bar covers. */
const TAB_BAR_TOKEN = '{{bottomTabBarSub}}';

/** Fills each text separately, so that no value can add or change a field. A placeholder without a value becomes "". */
function withVariables(json: unknown, variables: Fields) {
  function valueOf(_: string, name: string) {
    const value = (Object.hasOwn(variables, name) ? variables[name] : undefined) ?? '';
    return typeof value === 'object' ? JSON.stringify(value) : String(value);
  }
  return cloneDeepWith(json, value =>
    typeof value === 'string' ? value.replace(/\{\{([^]*?)\}\}/g, valueOf) : undefined,
  );
}

function press(clickName: string, {module, function: name, args}: Fields) {
  AnalyticsModule.click(clickName);
  if (!allowedActions.get(module)?.includes(name)) return;
  void logFailure('A press action', () => H5Module.getInstance().runHandler(textOf(module), {function: name, args}));
}

type Root = {id: string; tabBarHeight: number};

function jsonToComponent(node: unknown, root: Root, key?: number): ReactNode {
  if (!isFields(node)) return isText(node) ? node : null;
  const {id, style, onPress, children} = node;
  const scaled = serverStyle(style, {scale: scaleSize});
  const props = {
    ...omit(node, ['class', 'id', 'child']),
    style: mapValues(scaled, value => (value === TAB_BAR_TOKEN ? root.tabBarHeight : value)),
    onPress: onPress && (() => press(`rich_view_${root.id}_${textOf(id)}`, fieldsOf(onPress))),
  };
  const content = [children].flat().map((child, at) => jsonToComponent(child, root, at));
  return <DataElement key={key} kind={findKind(elements, node.class)} props={props} content={content} />;
}

type Props = {
  /** The root node: {class, id, style, children, onPress} and the element's other props. Style numbers are scaled. */
  json?: unknown;
  /** Values for the placeholders "{{name}}" in any text of the tree. */
  variables?: Record<string, string | number>;
};

/** Draws a tree of JSON nodes from the server or from a pack. */
export function RichView({json, variables}: Props) {
  const tabBarHeight = useTabBarHeight();
  if (!isFields(json)) return null;
  return jsonToComponent(variables ? withVariables(json, variables) : json, {id: textOf(json.id), tabBarHeight});
}
