import {isPlainObject} from 'es-toolkit';

const MASK = '***';

/** `openid` can also be a user code, which is no secret and has 16 characters. */
const MIN_TOKEN_LENGTH = 24;
const secrets = String.raw`\w*token|password|validation_code|policy|signature`;
const secretsInText = String.raw`${secrets}|openid(?=\W+[\w+/=%-]{${MIN_TOKEN_LENGTH}})`;

const secretName = new RegExp(`^(?:${secrets})$`, 'i');
/** A quick check, because most lines contain no secret. */
const hint = /token|openid|password|code|policy|signature/i;

/**
 * Members of JSON text. Group 2 holds the backslashes before a quote: JSON inside JSON text has one, three, seven. They
 * are read after the name, because a search that begins with them takes seconds in a long row.
 */
const jsonMember = (names: string) =>
  new RegExp(String.raw`("(?:${names})(\\*)"\s*:\s*)(?:\2"(?:[^"\\]|\2\2\\\\|\2\2\\"|\2\\[^"\\])+(?:\2")?|\d+)`, 'gi');
/** Parameters of an address, arguments of a query, headers: `name=value`, `name: value`, `name: "several words"`. */
const assignment = (names: string) =>
  new RegExp(String.raw`(\b(?:${names})(?:=|: ?)\\*"?)(?:(?<=")[^"\\]+|[^\s"\\&#,)]+)`, 'gi');

const maskNames = (names: string) => {
  const member = jsonMember(names);
  const parameter = assignment(names);
  return (text: string) => text.replace(member, `$1$2"${MASK}$2"`).replace(parameter, `$1${MASK}`);
};
const maskNamed = maskNames(secretsInText);
const maskPeople = maskNames(String.raw`phone|email|\w*nickname|user_name`);
/** A `code` beside a phone number or an e-mail address was typed by the user; any other is an error code. */
const maskTypedCode = maskNames('code');
const contact = /\b(?:phone|email)\\*"?\s*[:=]/i;

/** `depth`: how often the text was URL-encoded. */
type Mask = (text: string, depth?: number) => string;

const encoded = /(?<![\w.~!*'()%-])[\w.~!*'()-]*%[\w.~!*'()%-]+/g;
/** No address of the app is nested deeper, but one from outside can be: "%252525…" is encoded once more by each "25". */
const DEEPEST = 8;
const maskEncoded = (text: string, depth: number, mask: Mask) => {
  if (depth === DEEPEST) return text;
  return text.replace(encoded, part => {
    try {
      const decoded = decodeURIComponent(part);
      const masked = mask(decoded, depth + 1);
      return masked === decoded ? part : encodeURIComponent(masked);
    } catch {
      // The text has a plain percent sign and isn't URL-encoded.
      return part;
    }
  });
};

const maskText: Mask = (text, depth = 0) => {
  if (!hint.test(text)) return text;
  const masked = maskNamed(text).replace(/[^{}]+/g, record => (contact.test(record) ? maskTypedCode(record) : record));
  return maskEncoded(masked, depth, maskText);
};

/** For log files, which leave the phone: also masks the family's personal data. Call it after `maskSecrets`. */
export const maskPersonal: Mask = (text, depth = 0) => maskEncoded(maskPeople(text), depth, maskPersonal);

const isSecret = (name: string, value: unknown, record: object) => {
  if (typeof value !== 'number' && (typeof value !== 'string' || value === '')) return false;
  if (name === 'openid') return String(value).length >= MIN_TOKEN_LENGTH;
  return secretName.test(name) || (name === 'code' && ('phone' in record || 'email' in record));
};

const isError = (value: object): value is Error =>
  'message' in value && 'stack' in value && typeof value.message === 'string' && typeof value.stack === 'string';

/**
 * For everything that is printed or reported: returns a copy with tokens, passwords, typed codes and upload signatures
 * as "***", or the value itself if it contains none.
 */
export function maskSecrets<T>(value: T): T {
  const copies = new Map<object, object>();
  let found = false;

  const copyText = (text: string) => {
    const masked = maskText(text);
    found ||= masked !== text;
    return masked;
  };
  const copyError = ({name, message, stack = ''}: Error) => {
    const error = Object.defineProperty(new Error(copyText(message)), 'name', {value: name, writable: true});
    error.stack = copyText(stack);
    return error;
  };
  const copy = (from: unknown): unknown => {
    if (typeof from === 'string') return copyText(from);
    if (typeof from !== 'object' || from === null) return from;
    const known = copies.get(from);
    if (known) return known;

    let to: object;
    if (Array.isArray(from)) to = [];
    else if (isPlainObject(from)) to = {};
    else if (isError(from)) to = copyError(from);
    else return from;
    copies.set(from, to);
    for (const [name, inner] of Object.entries(from)) {
      const secret = isSecret(name, inner, from);
      found ||= secret;
      (to as Record<string, unknown>)[name] = secret ? MASK : copy(inner);
    }
    return to;
  };

  const masked = copy(value);
  return found ? (masked as T) : value;
}
