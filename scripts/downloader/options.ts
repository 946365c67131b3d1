export interface Options {
  platform?: string;
  /** Comma-separated, such as "en-us,zh-cn". */
  langs?: string;
  version: string;
  /** Use the development server instead of the test base of the API host. */
  dev: boolean;
}

export const PLATFORMS = ['android', 'ios'];
export const LANGS = ['en', 'zh', 'en-us', 'zh-cn', 'en-us,zh-cn', 'zh-cn,en-us'];

export function readOptions(argv: string[]): Options {
  const valueOf = (name: string) => (argv.includes(name) ? argv[argv.indexOf(name) + 1] : undefined);
  return {
    platform: valueOf('--platform'),
    langs: valueOf('--langs'),
    version: valueOf('--version') ?? '99.99.99',
    dev: argv.includes('--dev'),
  };
}

export const shortLanguage = (lang: string) => lang.split('-')[0]!;
