export function ErrorTracker() {
  return null;
}
