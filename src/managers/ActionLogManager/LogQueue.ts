import {LIMIT_LOG_MAX_COUNT} from '#/common/Constants';
import {DataDB} from '#/service/DataDB';
import {storedRecords} from '#/service/storedRecords';
import type {Reply} from '#/service/HttpService';

export interface LogKind<Log, Answer> {
  storageKey: string;
  send(logs: Log[]): Promise<Reply<Answer>>;
  /** Called only while the user who made the logs is still the current one. */
  onAccepted(answer: Answer): void;
}

/** In ms. */
const RETRY_AFTER = 10_000;

/** The logs of one kind that one user has made and the server has not taken yet, oldest first. */
export class LogQueue<Log, Answer> {
  private readonly key: string;
  private logs: Log[] = [];
  private sending?: Promise<void>;
  /** True if the server refused the last batch. Reset when the next request starts. */
  private isRefused = false;
  private timer?: ReturnType<typeof setTimeout>;

  constructor(
    private readonly kind: LogKind<Log, Answer>,
    private readonly userKey: string,
  ) {
    this.key = userKey + kind.storageKey;
    this.reload();
  }

  reload() {
    this.logs = storedRecords<Log>(this.key);
  }
  save() {
    DataDB.setItemList(this.key, this.logs);
  }
  add(log: Log) {
    this.logs.push(log);
    this.save();
    void this.sync();
  }

  /** Requests use the current user's token, so only that user's logs can be sent. */
  private isOwnersTurn() {
    return DataDB.getCurrentUserKey() === this.userKey;
  }

  /** Whether an answer is still due. Logs that the server refuses are sent again, but nothing waits for them. */
  get isWaiting() {
    return this.logs.length > 0 && !this.isRefused;
  }

  /** Resolves when all logs are sent, or a request has failed. */
  async sync(): Promise<void> {
    if (this.logs.length > 0 && this.isOwnersTurn()) await (this.sending ??= this.send());
  }
  private async send() {
    const batch = this.logs.slice(0, LIMIT_LOG_MAX_COUNT);
    clearTimeout(this.timer);
    this.isRefused = false;
    const {data, error} = await this.kind.send(batch).catch((): Reply<Answer> => ({}));
    this.sending = undefined;
    this.isRefused = Boolean(error);
    if (!data) return this.syncLater();
    this.logs.splice(0, batch.length);
    this.save();
    const rest = this.sync();
    if (this.isOwnersTurn()) this.kind.onAccepted(data);
    return await rest;
  }

  syncLater() {
    clearTimeout(this.timer);
    this.timer = setTimeout(() => void this.sync(), RETRY_AFTER);
  }
}
