import {attemptAsync, isEmptyObject, isPlainObject} from 'es-toolkit';
import {LIMIT_LOG_MAX_COUNT} from '#/common/Constants';
import {DataDB} from './DataDB';
import type {Reply} from './HttpService';
import {readOrDefault} from './storedRecords';
import {onUserEnter} from './userChange';

/** One kind of data that the server must get: results that add up, or a value of which only the latest counts. */
interface OutboxKind<Entry extends object, Answer> {
  storageKey: string;
  send(entries: Entry[]): Promise<Reply<Answer>>;
  /** Called only while the user who made the entries is still the current one. */
  onAccepted?(answer: Answer, sent: Entry[]): void;
  /** For a value of which only the latest counts. Returns what is left to send after `change`. */
  join?(waiting: Entry | undefined, change: Entry): Entry;
  /** The highest number of entries in one request. */
  batchSize?: number;
  /** Entries that the server refuses are sent again. By default they are dropped. */
  keepsRefused?: boolean;
}

/** Pause after a failure, in ms. It doubles with each further one, because the server may be overloaded. */
const [MIN_PAUSE, MAX_PAUSE] = [10_000, 60_000];
/** Token unknown, expired or missing, or without the right to this. Only a login or registration can end that. */
const TOKEN_ERRORS = ['1201', '1202', '1205'];
/** Also too many requests. */
const PASSING_ERRORS = ['1301', ...TOKEN_ERRORS];
/**
 * An error without a code is a passing fault of the server, or an entry that it can never read. After errors in this many
 * minutes the entry is dropped, because it holds up all later ones. Requests are not counted: each new entry sends one.
 */
const MAX_FAULTY_MINUTES = 10;

/** The entries of one kind that one user has made and the server has not accepted yet, oldest first. */
class Outbox<Entry extends object, Answer> {
  private readonly key: string;
  private entries: Entry[] = [];
  private sending?: Promise<Answer | undefined>;
  /** True if the server refused the last request, and may go on to do so. Reset when the next one starts. */
  private isRefused = false;
  /** The minutes with errors without a code since the last entry was accepted or dropped. */
  private readonly faultyMinutes = new Set<number>();
  /** `sync` was called during the request, for a new entry or because the network has returned. */
  private isDue = false;
  private timer?: ReturnType<typeof setTimeout>;
  private pause = MIN_PAUSE;
  private changes = 0;

  constructor(
    private readonly kind: OutboxKind<Entry, Answer>,
    private readonly userKey: string,
  ) {
    this.key = userKey + kind.storageKey;
    this.reload();
  }

  reload() {
    // Older versions stored "unsentUserInfo" as a single record.
    const stored = [readOrDefault<unknown>(this.key, () => DataDB.getItemObj(this.key), undefined)].flat();
    this.entries = stored.filter(entry => isPlainObject(entry) && !isEmptyObject(entry)) as Entry[];
  }
  save() {
    DataDB.setItemList(this.key, this.entries);
  }

  /** Stores the entries and sends them. Resolves like `sync`. */
  add(...entries: Entry[]) {
    this.entries.push(...entries);
    this.changes++;
    this.save();
    return this.sync();
  }

  /** The oldest entry; with `join`, all changes that the server has not accepted, as one. */
  get waiting(): Entry | undefined {
    const {join} = this.kind;
    if (!join) return this.entries[0];
    return this.entries.reduce<Entry | undefined>((waiting, change) => join(waiting, change), undefined);
  }
  /** Whether an answer is still due. Nothing waits for entries that the server refuses. */
  get isWaiting() {
    return this.entries.length > 0 && !this.isRefused;
  }
  /**
   * Call it before requesting the server's value. Sends what is waiting. Resolves to a function that returns whether the
   * phone's value is newer than the reply.
   */
  async beforeFetch() {
    await this.sync();
    const {changes, waiting} = this;
    return () => waiting !== undefined || changes !== this.changes;
  }

  /** Requests use the current user's token, so only that user's entries can be sent. */
  private isOwnersTurn() {
    return DataDB.getCurrentUserKey() === this.userKey;
  }

  /** Resolves when all entries are sent, with the last answer, or when a request has failed. */
  async sync(): Promise<Answer | undefined> {
    if (this.entries.length === 0 || !this.isOwnersTurn()) return undefined;
    this.isDue = true;
    return await (this.sending ??= this.send());
  }
  private async send() {
    const {kind, waiting} = this;
    // Changes during the request stay apart, so that what the server accepts is not sent again.
    if (kind.join && waiting) this.entries = [waiting];
    const batch = this.entries.slice(0, kind.batchSize ?? LIMIT_LOG_MAX_COUNT);
    clearTimeout(this.timer);
    this.isDue = false;
    this.isRefused = false;
    const [, reply] = await attemptAsync(() => kind.send(batch));
    const {data, error} = reply ?? {};
    this.sending = undefined;
    const minute = Math.floor(Date.now() / 60_000);
    const isFinal =
      error &&
      (error.code ? !PASSING_ERRORS.includes(error.code) : this.faultyMinutes.add(minute).size >= MAX_FAULTY_MINUTES);
    this.isRefused = Boolean(isFinal) || TOKEN_ERRORS.includes(error?.code ?? '');
    if (!data && (!isFinal || kind.keepsRefused)) {
      if (this.isDue) return await this.sync();
      this.syncLater();
      this.pause = Math.min(2 * this.pause, MAX_PAUSE);
      return undefined;
    }
    this.pause = MIN_PAUSE;
    this.faultyMinutes.clear();
    this.entries.splice(0, batch.length);
    this.save();
    const rest = this.entries.length > 0 ? this.sync() : data;
    if (data && this.isOwnersTurn()) kind.onAccepted?.(data, batch);
    return await rest;
  }

  syncLater() {
    clearTimeout(this.timer);
    this.timer = setTimeout(() => void this.sync(), this.pause);
  }
}

const owners: (() => Pick<Outbox<object, unknown>, 'sync' | 'syncLater'>)[] = [];

/** Declares a kind. Returns a function that returns a user's outbox, by default that of the current user. */
export function outbox<Entry extends object, Answer = unknown>(kind: OutboxKind<Entry, Answer>) {
  /** By user key, because a request can end after its user has logged out, or even logged in again. */
  const boxes = new Map<string, Outbox<Entry, Answer>>();
  const own = (userKey = DataDB.getCurrentUserKey()) => {
    const box = boxes.get(userKey) ?? new Outbox(kind, userKey);
    boxes.set(userKey, box);
    return box;
  };
  owners.push(own);
  return own;
}

/** Sends everything that the server has not accepted from the current user. A failed request is repeated later. */
export const sendUnsent = () => owners.forEach(own => void own().sync());

// Deferred, because the new user's token is set after the user key.
onUserEnter(() => owners.forEach(own => own().syncLater()));
