import type {Size} from '#/common/ScreenUtils';
import {Log} from '#/utils/LogUtils';
import {formatRemoteString} from '#/utils/Utils';
import {
  fieldsOf,
  isFields,
  numberOf,
  recordsOf,
  scaleDeep,
  templatesOf,
  textOf,
  type Fields,
} from '../DataElement/fields';

/** The device and user for which a configuration is drawn. */
export type Audience = {isHd: boolean; size: Size; user: object};

/** A node with its style scaled and its templates filled. `inside`: the nodes in a "View". */
export type PlacedNode = {node: Fields; scale: number; inside: PlacedNode[]};

const SCALED_KEYS = ['top', 'bottom', 'left', 'right', 'width', 'height', 'translateX', 'translateY'];

const fill = (template: string, {user}: Audience) => formatRemoteString(template, user, {});

function variantOf(config: Fields, audience: Audience) {
  if (!isFields(config.calcObj)) return config;
  const variant = config[`key_${fill(textOf(config.calcObj.value), audience)}`];
  return isFields(variant) ? variant : config;
}

/** A variant with only one layout uses it in both modes. */
function layoutOf({hd, normal}: Fields, {isHd, size}: Audience) {
  const layout = fieldsOf(isHd ? (hd ?? normal) : (normal ?? hd));
  if (!layout.ratio_list) return layout;
  const ratio = size.height / size.width;
  const fitting = recordsOf(layout.ratio_list).find(
    ({radio_start, radio_end}) => numberOf(radio_start) <= ratio && ratio < numberOf(radio_end),
  );
  Log.i('AppSplashView renderSplash radio : ', ratio, 'debugName : ', fitting?.debug_name ?? '');
  return fitting ?? layout;
}

/** The style's height, else its width, is the fraction of the app's area that the node's design size fills. */
function ownScale(node: Fields, size: Size) {
  const style = fieldsOf(node.style);
  const side = numberOf(style.height) ? 'height' : 'width';
  const design = numberOf(node[side]);
  return (design && (size[side] * numberOf(style[side])) / design) || 1;
}

/** The nodes of the layout that fits, in drawing order. The configuration stays unchanged. */
export function placeNodes(config: Fields, audience: Audience): PlacedNode[] {
  const scales = new Map<string, number>();

  function scaleOf(node: Fields) {
    if (textOf(node.scaleWithId)) return scales.get(textOf(node.scaleWithId)) ?? 1;
    const scale = ownScale(node, audience.size);
    scales.set(textOf(node.id), scale);
    return scale;
  }

  function place(given: Fields): PlacedNode {
    const scale = scaleOf(given);
    const node: Fields = {
      ...given,
      style: scaleDeep(given.style, new Map(SCALED_KEYS.map(key => [key, scale]))),
      ...Object.fromEntries(templatesOf(given.calcObjList).map(({key, template}) => [key, fill(template, audience)])),
    };
    return {node, scale, inside: node.type === 'View' ? recordsOf(node.children).map(place) : []};
  }

  return recordsOf(layoutOf(variantOf(config, audience), audience).children).map(place);
}
