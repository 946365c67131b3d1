// What the title strip shows for a chapter position: 1.5 is half-way from the second chapter to the third.

/** Of a title's box, in points. */
export type TitleWidth = {
  width: number;
  index: number;
  /** All boxes before it. */
  leftTotalWidth: number;
};

export function tableOf(widths: readonly number[]) {
  let leftTotalWidth = 0;
  return widths.map((width, index): TitleWidth => {
    const entry = {width, index, leftTotalWidth};
    leftTotalWidth += width;
    return entry;
  });
}

/** The marker behind the titles takes on the next title's width on the way to it. */
export function markerAt(position: number, table: readonly TitleWidth[], marginLeft: number) {
  'worklet';
  const part = position % 1;
  const from = table[position - part];
  const fromWidth = from?.width ?? 0;
  const toWidth = table[position - part + 1]?.width ?? 0;
  return {
    width: fromWidth + (toWidth - fromWidth) * part,
    left: marginLeft + (from?.leftTotalWidth ?? 0) + part * fromWidth,
  };
}

/** White above the marker, slate elsewhere. */
export function titleColour(position: number, index: number) {
  'worklet';
  const part = position % 1;
  const isLeft = index === position - part;
  const isNext = index === position - part + 1;
  const white = isLeft ? 1 - part : isNext ? part : 0;
  // A position before the first chapter has a negative part.
  const mix = (slate: number) => Math.round(Math.min(Math.max(slate + (255 - slate) * white, 0), 255));
  return `rgb(${mix(96)}, ${mix(105)}, ${mix(127)})`;
}

/** Scroll offset that brings a title to the middle of the window, as far as the strip's start allows. */
export function centringOffset(title: TitleWidth | undefined, windowWidth: number, marginLeft: number) {
  const centre = title ? title.leftTotalWidth + title.width / 2 : 0;
  return centre <= windowWidth / 2 ? 0 : centre + marginLeft - windowWidth / 2;
}
