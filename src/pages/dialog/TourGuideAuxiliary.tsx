export function TourGuideAuxiliary() {
  return null;
}
