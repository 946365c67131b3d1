// React Native's styles for its own layout engine.
import {
  Align,
  Display,
  Edge,
  Errata,
  FlexDirection,
  Gutter,
  Justify,
  MeasureMode,
  Overflow,
  PositionType,
  Wrap,
  loadYoga,
  type Node,
} from 'yoga-layout/load';

export type Style = Record<string, unknown>;
type Length = number | 'auto' | `${number}%`;

const aligns: Record<string, Align> = {
  auto: Align.Auto,
  'flex-start': Align.FlexStart,
  center: Align.Center,
  'flex-end': Align.FlexEnd,
  stretch: Align.Stretch,
  baseline: Align.Baseline,
  'space-between': Align.SpaceBetween,
  'space-around': Align.SpaceAround,
  'space-evenly': Align.SpaceEvenly,
};
const justifies: Record<string, Justify> = {
  'flex-start': Justify.FlexStart,
  center: Justify.Center,
  'flex-end': Justify.FlexEnd,
  'space-between': Justify.SpaceBetween,
  'space-around': Justify.SpaceAround,
  'space-evenly': Justify.SpaceEvenly,
};
const directions: Record<string, FlexDirection> = {
  row: FlexDirection.Row,
  column: FlexDirection.Column,
  'row-reverse': FlexDirection.RowReverse,
  'column-reverse': FlexDirection.ColumnReverse,
};
const wraps: Record<string, Wrap> = {nowrap: Wrap.NoWrap, wrap: Wrap.Wrap, 'wrap-reverse': Wrap.WrapReverse};
const positions: Record<string, PositionType> = {
  static: PositionType.Static,
  relative: PositionType.Relative,
  absolute: PositionType.Absolute,
};
const displays: Record<string, Display> = {flex: Display.Flex, none: Display.None, contents: Display.Contents};
const overflows: Record<string, Overflow> = {
  visible: Overflow.Visible,
  hidden: Overflow.Hidden,
  scroll: Overflow.Scroll,
};
const sides: [end: string, edge: Edge][] = [
  ['', Edge.All],
  ['Horizontal', Edge.Horizontal],
  ['Vertical', Edge.Vertical],
  ['Inline', Edge.Horizontal],
  ['Block', Edge.Vertical],
  ['Left', Edge.Left],
  ['Top', Edge.Top],
  ['Right', Edge.Right],
  ['Bottom', Edge.Bottom],
  ['Start', Edge.Start],
  ['End', Edge.End],
];

/** What React Native reads as a length: a number, also as a text, a percentage or "auto". The rest counts as unset. */
function lengthOf(value: unknown): Length | undefined {
  if (typeof value === 'number') return value;
  if (typeof value !== 'string') return undefined;
  if (value === 'auto' || /^-?[\d.]+%$/.test(value)) return value as Length;
  return /^-?[\d.]+$/.test(value) ? Number(value) : undefined;
}
const numberOf = (value: unknown) => (typeof value === 'number' ? value : undefined);

type Setters = {[name: string]: (node: Node, value: never) => void};
const choices: Record<string, [table: Record<string, number>, set: (node: Node, value: never) => void]> = {
  flexDirection: [directions, (node, value) => node.setFlexDirection(value)],
  justifyContent: [justifies, (node, value) => node.setJustifyContent(value)],
  alignItems: [aligns, (node, value) => node.setAlignItems(value)],
  alignSelf: [aligns, (node, value) => node.setAlignSelf(value)],
  alignContent: [aligns, (node, value) => node.setAlignContent(value)],
  flexWrap: [wraps, (node, value) => node.setFlexWrap(value)],
  position: [positions, (node, value) => node.setPositionType(value)],
  display: [displays, (node, value) => node.setDisplay(value)],
  overflow: [overflows, (node, value) => node.setOverflow(value)],
};
const lengths: Setters = {
  flexBasis: (node, value) => node.setFlexBasis(value),
  width: (node, value) => node.setWidth(value),
  height: (node, value) => node.setHeight(value),
  minWidth: (node, value) => node.setMinWidth(value),
  minHeight: (node, value) => node.setMinHeight(value),
  maxWidth: (node, value) => node.setMaxWidth(value),
  maxHeight: (node, value) => node.setMaxHeight(value),
  gap: (node, value) => node.setGap(Gutter.All, value),
  rowGap: (node, value) => node.setGap(Gutter.Row, value),
  columnGap: (node, value) => node.setGap(Gutter.Column, value),
};
for (const [end, edge] of sides) {
  lengths[`margin${end}`] = (node, value) => node.setMargin(edge, value);
  lengths[`padding${end}`] = (node, value) => node.setPadding(edge, value);
  lengths[`border${end}Width`] = (node, value) => node.setBorder(edge, value);
  if (!/^(Horizontal|Vertical|Inline|Block)$/.test(end)) {
    lengths[end ? end.toLowerCase() : 'inset'] = (node, value) => node.setPosition(edge, value);
  }
}

/** `round` is applied to each length in points. */
export function applyStyle(node: Node, style: Style, round = (points: number) => points) {
  // First, as the more exact ones win over it.
  if (style.flex !== undefined) node.setFlex(numberOf(style.flex));
  for (const [name, value] of Object.entries(style)) {
    const [table, choose] = choices[name] ?? [];
    if (table && choose) {
      const chosen = table[String(value)];
      if (chosen !== undefined) choose(node, chosen as never);
    } else if (lengths[name]) {
      const length = lengthOf(value);
      if (length !== undefined) lengths[name](node, (typeof length === 'number' ? round(length) : length) as never);
    }
  }
  if (style.flexGrow !== undefined) node.setFlexGrow(numberOf(style.flexGrow));
  if (style.flexShrink !== undefined) node.setFlexShrink(numberOf(style.flexShrink));
  if (style.aspectRatio !== undefined) node.setAspectRatio(Number(style.aspectRatio) || undefined);
}

/** `measure` gives the size of a text that may be so wide at most. */
export function setMeasure(node: Node, measure: (most: number) => {width: number; height: number}) {
  const within = (mode: MeasureMode, most: number, own: number) =>
    mode === MeasureMode.Exactly ? most : mode === MeasureMode.AtMost ? Math.min(most, own) : own;
  node.setMeasureFunc((width, widthMode, height, heightMode) => {
    const own = measure(widthMode === MeasureMode.Undefined ? Infinity : width);
    return {width: within(widthMode, width, own.width), height: within(heightMode, height, own.height)};
  });
}

/** With React Native's settings: "compatibility" with all former faults, and no web defaults. */
export async function loadPhoneYoga() {
  const yoga = await loadYoga();
  const config = yoga.Config.create();
  config.setUseWebDefaults(false);
  config.setErrata(Errata.All);
  config.setPointScaleFactor(0);
  return () => yoga.Node.create(config);
}
