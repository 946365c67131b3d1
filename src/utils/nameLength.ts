import {platform} from '../../common/platform';

/** Of a kid's name, in characters. */
const LIMIT = 10;

/** `maxLength` for a name's field. iOS would also count the letters that an input method still turns into characters. */
export const nameMaxLength = () => (platform.name === 'ios' ? undefined : LIMIT);

/** Checks what iOS has let the user type. The name `before`, such as a generated one, may be longer. */
export const isNameTooLong = (name: string, before?: string | null) =>
  name.length > Math.max(LIMIT, before?.length ?? 0);
