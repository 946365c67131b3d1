import {withTimeout} from 'es-toolkit/promise';

/** A request can stay without an answer for ever: after a minute this gives it up. */
export const inTime = <Reply>(request: () => Promise<Reply>) => withTimeout(request, 60_000);
