export function GradePageContainer() {
  return null;
}
