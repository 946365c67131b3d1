import {Archive} from '../../modules/Archive';

/** Stands for the module in a host without it: names the fault at each use, and has no operation. */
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
