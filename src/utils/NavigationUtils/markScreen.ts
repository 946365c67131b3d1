const MARK = 'trackViewScreen';

/** Starts a performance measurement, which ends when the screen has rendered. */
export function markScreen(screen: string, preScreen?: string) {
  performance.clearMeasures(`${MARK}Measure`);
  performance.clearMarks(MARK);
  performance.mark(MARK, {detail: {screen, preScreen}});
}
