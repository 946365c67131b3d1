export function MallTourGuideAuxiliary() {
  return null;
}
