const MARK = 'trackViewScreen';

/** The performance monitor measures from here until the screen has told that it stands. */
export function markScreen(screen: string, preScreen?: string) {
  performance.clearMeasures(`${MARK}Measure`);
  performance.clearMarks(MARK);
  performance.mark(MARK, {detail: {screen, preScreen}});
}
