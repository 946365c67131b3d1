/** Compares the three numbers of a version. A part that is not a number is neither greater nor equal. */
export function isNewerVersion(version: string, than: string) {
  const [ours, theirs] = [than, version].map(text => text.split('.').map(Number));
  for (const part of [0, 1, 2]) {
    if (theirs![part] !== ours![part]) return theirs![part]! > ours![part]!;
  }
  return false;
}
