export function OralCalcListPage() {
  return null;
}
export function OralCalcEntryPage() {
  return null;
}
