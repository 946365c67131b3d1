import {Archive} from '../../modules/Archive';

/** Used in a host without the native module: each access logs a warning and returns undefined. */
const missing: Partial<NonNullable<typeof Archive>> = new Proxy(
  {},
  {
    get() {
      console.warn('The native archive package is not linked. Rebuild the app.');
      return undefined;
    },
  },
);

/** 7z archives. */
export const ArchiveModule = Archive ?? missing;
