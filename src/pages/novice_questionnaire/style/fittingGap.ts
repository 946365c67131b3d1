/**
 * The gap between rows: `widest` if all rows fit. On a low screen the gap shrinks. If that is not enough, the gap is
 * chosen, up to half wider, so that the edge cuts a row just below its text, which shows that the list scrolls.
 */
export function fittingGap(room: number, count: number, rowHeight: number, widest: number) {
  const narrowest = 0.55 * widest;
  const toFit = (room - count * rowHeight) / Math.max(count - 1, 1);
  if (toFit >= narrowest) return Math.min(Math.floor(toFit), widest);
  const aboveCut = room - 0.72 * rowHeight;
  const whole = Math.floor(aboveCut / (rowHeight + narrowest));
  return whole > 0 ? Math.min(aboveCut / whole - rowHeight, 1.5 * widest) : widest;
}
