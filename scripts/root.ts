import path from 'node:path';

export const root = path.resolve(__dirname, '..');
/** The path below the root, with "/" on every system. */
export const relative = (file: string) => path.relative(root, path.resolve(root, file)).split(path.sep).join('/');
