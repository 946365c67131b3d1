// Unit tests find these in their environment.
/** Starts a backend for this test file only, and returns its address. */
declare function startBackend(): Promise<string>;
/** Creates a backend in the test's own process, which takes much less time for thousands of requests. */
declare function createBackend(): {
  fetch(address: string, init?: RequestInit): Promise<Response>;
  readAccounts(): import('../backend/store').Account[];
  stop(): Promise<void>;
};
/** Calls one of the backend's levers: "reset", "next", "clock" or "publish". */
declare function admin(lever: string, body?: object): Promise<void>;
/** The text messages and mails that it has sent, newest first. */
declare function readInbox(): Promise<{at: number; to: string; text: string}[]>;
/** The requests to the backend, and the lines that the app has sent to its log services, newest first. */
declare function readLog(): Promise<{
  requests: {path: string; fields: string[]; sent: string; answer?: string}[];
  lines: Record<string, string>[];
}>;
/**
 * Holds back the reply to the next request whose address or body contains `match`, until `release`.
 * `asked` resolves once the server has handled the request.
 */
declare function holdReply(match: string): {asked: Promise<void>; release(): void};
/** Waits until no request or file operation is pending, except for held replies. Returns whether there was any. */
declare function finishIo(): Promise<boolean>;
