export function ChapterTestPageContainer() {
  return null;
}
