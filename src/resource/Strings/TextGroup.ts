/** The texts of one part of the app, by key, in every language. `{0}`, `{1}` … are filled by `formatString`. */
export type TextGroup = Record<string, Record<'zh' | 'en', string>>;
