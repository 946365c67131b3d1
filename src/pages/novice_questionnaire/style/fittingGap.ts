/**
 * The gap between rows, `widest` where all fit. On a low screen they move closer together; when that is not enough the
 * edge cuts one of them just below its text, which shows that the list scrolls. For that the gap may grow by half.
 */
export function fittingGap(room: number, count: number, rowHeight: number, widest: number) {
  const narrowest = 0.55 * widest;
  const toFit = (room - count * rowHeight) / Math.max(count - 1, 1);
  if (toFit >= narrowest) return Math.min(Math.floor(toFit), widest);
  const aboveCut = room - 0.72 * rowHeight;
  const whole = Math.floor(aboveCut / (rowHeight + narrowest));
  return whole > 0 ? Math.min(aboveCut / whole - rowHeight, 1.5 * widest) : widest;
}
