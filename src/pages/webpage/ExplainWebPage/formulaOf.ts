/** The formula that the page explains: its address names it after "text=". Malformed escapes stay as they are. */
export function formulaOf(address: string) {
  const text = address.split('text=')[1] ?? '';
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}
