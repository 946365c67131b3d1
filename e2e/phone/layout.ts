// Places the views of the screen. The width of texts is an estimate.
import {Direction, Edge, PositionType, type Node} from 'yoga-layout/load';
import type {View} from './Screen';
import {applyStyle, loadPhoneYoga, setMeasure} from './yoga';

export type Size = {width: number; height: number};
export type Point = {x: number; y: number};
/** `x` and `y` count from the parent as laid out, `left` and `top` from the screen as shown. */
export type Box = Size & {x: number; y: number; left: number; top: number};

const createNode = await loadPhoneYoga();

export const isText = (view: View) => /^RCT(Virtual|Selectable)?Text$/.test(view.name);
const isInput = (view: View) => /TextInput/.test(view.name);
export const textOf = (view: View): string =>
  view.name === 'RCTRawText' ? String(view.props.text ?? '') : view.children.map(textOf).join('');

/** Chinese characters are as wide as high, others about half as wide. */
const widthOf = (line: string, fontSize: number) =>
  [...line].reduce((sum, character) => sum + (character > '\u2e80' ? 1 : character === ' ' ? 0.28 : 0.55), 0) *
  fontSize;

function measureText(view: View, most: number): Size {
  const {fontSize = 14, lineHeight, numberOfLines} = view.props as Record<string, number | undefined>;
  const widths = (textOf(view) || String(view.props.placeholder ?? ''))
    .split('\n')
    .map(line => widthOf(line, fontSize));
  const lines = widths.reduce((sum, width) => sum + Math.max(1, Math.ceil(width / Math.max(most, fontSize))), 0);
  return {
    width: Math.min(Math.max(...widths), most),
    height: Math.min(lines, numberOfLines || Infinity) * (lineHeight ?? fontSize * 1.2),
  };
}

/** How far a view is shown from its place. */
function shiftOf({transform}: View['props']): Point {
  const shift = {x: 0, y: 0};
  for (const {translateX, translateY} of Array.isArray(transform) ? (transform as Record<string, unknown>[]) : []) {
    if (typeof translateX === 'number') shift.x += translateX;
    if (typeof translateY === 'number') shift.y += translateY;
  }
  return shift;
}

/** Yoga's nodes of the last layout. React copies only the views that it changes, so most of them serve again. */
let nodes = new Map<View, Node>();

/** Gives the box of each view by its tag. `scrolled`: how far the contents of a view have been moved. */
export function layOut(views: readonly View[], window: Size, scrolled: ReadonlyMap<number, Point>) {
  const boxes = new Map<number, Box>();
  const before = nodes;
  nodes = new Map();

  function keep(view: View) {
    const node = before.get(view);
    if (!node) return;
    nodes.set(view, node);
    view.children.forEach(keep);
  }
  function build(view: View) {
    const known = before.get(view);
    if (known) {
      keep(view);
      known.getParent()?.removeChild(known);
      return known;
    }
    const node = createNode();
    nodes.set(view, node);
    applyStyle(node, view.props);
    if (view.name === 'RCTModalHostView') {
      node.setPositionType(PositionType.Absolute);
      node.setPosition(Edge.Left, 0);
      node.setPosition(Edge.Top, 0);
      node.setWidth(window.width);
      node.setHeight(window.height);
    }
    if (isText(view) || isInput(view)) setMeasure(node, most => measureText(view, most));
    else view.children.forEach((child, i) => node.insertChild(build(child), i));
    return node;
  }
  function read(view: View, node: Node, left: number, top: number) {
    const {left: x, top: y, width, height} = node.getComputedLayout();
    const shift = shiftOf(view.props);
    const box = {x, y, width, height, left: left + x + shift.x, top: top + y + shift.y};
    boxes.set(view.tag, box);
    if (isText(view)) for (const part of view.children) boxes.set(part.tag, box);
    if (!node.getChildCount()) return;
    const offset = scrolled.get(view.tag) ?? {x: 0, y: 0};
    // A pager puts its pages side by side.
    const step = view.name === 'RNCViewPager' ? width : 0;
    view.children.forEach((child, i) =>
      read(child, node.getChild(i), box.left - offset.x + i * step, box.top - offset.y),
    );
  }

  const root = createNode();
  root.setWidth(window.width);
  root.setHeight(window.height);
  views.forEach((view, i) => root.insertChild(build(view), i));
  root.calculateLayout(window.width, window.height, Direction.LTR);
  views.forEach((view, i) => read(view, root.getChild(i), 0, 0));
  root.free();
  for (const [view, node] of before) if (!nodes.has(view)) node.free();
  return boxes;
}
