export function NewUserTourGuideAuxiliary() {
  return null;
}
