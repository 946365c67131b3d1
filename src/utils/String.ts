/** Joins style classes. Where two set the same property, the later one wins: the caller's own go last. */
export const cn = (...classes: (string | false | null | undefined)[]) => classes.filter(Boolean).join(' ');

/** Both `search` and `replacement` are taken literally, even "$&". */
export const replaceAll = (text: string, search: string, replacement: string) => text.split(search).join(replacement);
