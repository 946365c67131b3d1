export function ChapterTestReport() {
  return null;
}
