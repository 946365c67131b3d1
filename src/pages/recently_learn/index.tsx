export function RecentlyLearnPageContainer() {
  return null;
}
