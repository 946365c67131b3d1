export function FreePracticePage() {
  return null;
}
