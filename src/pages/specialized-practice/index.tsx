export function SpecializedPractice() {
  return null;
}
