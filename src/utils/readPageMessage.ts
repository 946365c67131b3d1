import {canParseToJSON} from './Utils';

const converters = ['toString', 'valueOf'];

/**
 * The message of a web page: JSON with a `type`, or only the type. Fields that `String` and `Number` would call are
 * dropped, because they throw on them.
 */
export const readPageMessage = (text: string): Record<string, unknown> =>
  canParseToJSON(text)
    ? JSON.parse(text, (name, value) => (converters.includes(name) ? undefined : value))
    : {type: text};
