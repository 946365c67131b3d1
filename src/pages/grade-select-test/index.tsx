export function GradeSelectTest() {
  return null;
}
