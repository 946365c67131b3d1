/// <reference types="node" />
import fs from 'node:fs';
import path from 'node:path';
import type {Offers} from '../content/data/offers';
import type {MessageSet} from '../content/data/offers/messages';
import {type ContactKind, normalize} from '../src/common/rules/contact';
import type {UserConfig, UserInfoChange} from '../src/data/types/account';
import type {CoursePlay, SectionLog} from '../src/data/types/course';
import type {GameActionLog} from '../src/data/types/game';
import type {AppAlert} from '../src/data/types/popup';
import type {WireProblemSetLog} from '../src/data/types/practice';
import type {ChapterTestReport} from '../src/data/types/reports';
import type {DebugUser} from '../src/service/FunService/AppResources';
import type {GiftOrder} from './handlers/gifts';
import type {AppVersion} from './handlers/app';
import type {PublishedContent} from './handlers/packs';
import type {SplashVariant} from './handlers/splash';
import type {Task} from './tasks';
import type {Published} from './update';

/** A problem that was answered in a game; the first try counts. */
export type ProblemAnswer = {
  problem_id: number;
  /** The kid's level at that time. */
  level_id: number;
  text: string;
  answer: string;
  is_success: boolean;
  /** Seconds. */
  duration: number;
  /** Milliseconds. */
  at: number;
};

/** An outfit or a piece of furniture of a kid's own. */
export type Owned = {
  at: number;
  /** Given, not bought. */
  isReward?: boolean;
  /** The kid has looked at this reward. */
  isAlerted?: boolean;
};

export type Kid = {
  subid: number;
  nickname: string;
  /** Other choices in the kid's profile. */
  profile?: Omit<UserInfoChange, 'nickname' | 'kidId'>;
  /** Each selects this kid. */
  tokens: string[];
  /** By game key. A game's own record has the key with the prefix "user_data_". */
  records: Record<string, unknown>;
  /** A log for each played section of a lesson; `day` as returned by `dayOf`. */
  sections?: (SectionLog & {lesson_id?: number; day?: number})[];
  /** Stages played in courses beside the units, oldest first. */
  course_plays?: CoursePlay[];
  /** Oldest first. */
  answers?: ProblemAnswer[];
  /** Ids of the lessons whose report was opened. */
  read_reports?: number[];
  /** What was earned and spent since the first coins. */
  ledger?: {key: string; coins: number; at: number}[];
  /** Outfits and furniture, by id. */
  dress?: Record<number, Owned>;
  furniture?: Record<number, Owned>;
  /** By id; `at` has an entry for each time that it was earned. */
  badges?: Record<number, {at: number[]; isClaimed?: boolean; isShown?: boolean}>;
  /** The rabbit's outfits, and the furniture in its room, as sent by the phone. */
  worn?: number[];
  room?: number[];
  /** The demo course is granted once. */
  has_demo_course?: boolean;
  /** Logs of practice and tests from all phones, oldest first. */
  practice?: WireProblemSetLog[];
  /** Reports on chapter tests, oldest first. */
  tests?: (Partial<ChapterTestReport> & {report_id: number; node_id?: number; ps_id: number})[];
  /** Finished stages of games. */
  stages?: GameActionLog[];
  /** The best score on each board, and when it was reached. */
  scores?: Record<string, {score: number; at: number}>;
  /** When each thing was last done, seen or given: "popup:12". */
  marks?: Record<string, number>;
  /** Starred formulas in the order of their stars, and formulas whose explanation was opened. */
  favourites?: string[];
  viewed?: string[];
  /** Replace the common offers. */
  offers?: Offers;
  /** Which messages the parents have got, and when. */
  messages?: {set: MessageSet; at: number};
  alerts?: Partial<AppAlert>;
  /** Oldest first. */
  orders?: GiftOrder[];
  /** Overrides the shop's settings for all users. */
  gift_shop?: {is_show?: boolean; is_show_history?: boolean};
  /** Limits that the parents have set. */
  limits?: UserConfig;
  /** Sync tasks of each device, by token. */
  tasks?: Record<string, Task[]>;
  /** The seasonal coin challenge: friends who have helped. */
  campaign?: {friends?: string[]};
};
/** A guest has neither address nor phone number yet. */
export type Account = {
  user_code: string;
  doduva_id: number;
  created: number;
  phone?: string;
  email?: string;
  password?: string;
  /** The last link that was mailed for a new password: when, and the hash of its secret until it is used. */
  reset?: {at: number; hash?: string};
  /** Id of the account at the device's maker. */
  lenovo_openid?: string;
  /** A tester's account: no lesson is locked, and the demo level is visible. */
  white_list?: boolean;
  /** Whether the account is bound to the service account in WeChat. */
  is_bound?: boolean;
  /** Random, because anyone can send codes to the service account. */
  bind_code?: string;
  has_unread_feedback?: boolean;
  kids: Kid[];
  /** The highest `subid` so far, once a kid was added: phones keep what a deleted one has stored. */
  last_subid?: number;
};
export type Message = {at: number; to: string; text: string};
export type Session = {account: Account; kid: Kid};

/** Plain JSON files, one for the world and one for each account, all of them held in memory. */
export class Store {
  /** `clock_ms` is added to the machine's clock. `debug_user_list`: settings for single users or devices. */
  world: {
    clock_ms: number;
    /** Nothing opens by itself: no popup, greeting, splash or banner. */
    quiet?: boolean;
    published?: Published;
    content?: PublishedContent;
    splash?: {variant: SplashVariant};
    debug_user_list?: Record<string, DebugUser>;
    /** Experiment groups that override the default ones. */
    groups?: string[];
    /** Tournaments that were moved, by id. In seconds. */
    times?: Record<string, {start_time: number; end_time: number}>;
    /** When the seasonal coin challenge begins. */
    campaign_start?: number;
    /** Devices that the app shows its testers' tools on. */
    testers?: string[];
    /** The version in the app stores, if it is not the installed one. */
    app_version?: AppVersion;
    /** Devices whose activation an ad platform has counted. */
    ad_ids?: string[];
    /** These two number the sync tasks and the reports on them. */
    last_task?: number;
    last_report?: number;
  } = {clock_ms: 0};
  accounts: Account[] = [];
  /** Lines that the app has sent to the log services, newest first; in memory only. */
  lines: object[] = [];
  /** Text messages and mails in place of real ones, newest first; in memory only. */
  inbox: Message[] = [];
  /** The last login code of each phone number or address, until it is used; in memory only. */
  readonly codes = new Map<string, {code: string; at: number; wrongTries: number; earlierTries: number}>();
  /** The latest time that a browser test has sent: it takes the place of the machine's clock. */
  testTime?: number;
  /** Who sent the latest request with a token; in memory only. */
  lastAsker?: {token: string; language: 'zh' | 'en'; timeZone?: number};
  private readonly touched = new Set<Account>();
  /** Contents of each file on the disk. */
  private readonly texts = new Map<string, string>();

  constructor(private readonly dir: string) {
    this.load();
  }

  get now() {
    return (this.testTime ?? Date.now()) + this.world.clock_ms;
  }

  /** Whether nothing was ever saved in the folder. */
  get isNew() {
    return !fs.existsSync(path.join(this.dir, 'world.json'));
  }

  log(line: object) {
    this.lines = [{at: this.now, ...line}, ...this.lines].slice(0, 200);
  }

  send(to: string, text: string) {
    this.inbox = [{at: this.now, to, text}, ...this.inbox].slice(0, 200);
  }

  add(account: Account) {
    this.accounts.push(account);
    this.touched.add(account);
  }

  /** Replaces the accounts with the same code, phone number or address. */
  put(account: Account) {
    const keys = ['user_code', 'phone', 'email'] as const;
    const replaced = this.accounts.filter(other => keys.some(key => account[key] && other[key] === account[key]));
    for (const other of replaced) this.remove(other);
    this.add(account);
  }

  remove(account: Account) {
    const name = `accounts/${account.user_code}.json`;
    fs.rmSync(path.join(this.dir, name), {force: true});
    this.texts.delete(name);
    this.touched.delete(account);
    this.accounts = this.accounts.filter(other => other !== account);
  }

  /** Marks the account to be saved, because the caller may change it. */
  find(matches: (account: Account) => boolean) {
    const account = this.accounts.find(matches);
    if (account) this.touched.add(account);
    return account;
  }

  /**
   * The accounts of a phone number or address, oldest first. Only accounts from before contacts were normalized can
   * share one.
   */
  accountsOf(kind: ContactKind, contact: string) {
    const accounts = this.accounts.filter(account => account[kind] && normalize[kind](account[kind]) === contact);
    for (const account of accounts) this.touched.add(account);
    return accounts.sort((a, b) => a.created - b.created);
  }

  session(token: string): Session | undefined {
    const isOurs = ({tokens}: Kid) => tokens.includes(token);
    const account = this.find(({kids}) => kids.some(isOurs));
    const kid = account?.kids.find(isOurs);
    return account && kid && {account, kid};
  }

  /** Runs before each reply, so that everything that was confirmed survives a crash. */
  save() {
    this.write('world.json', this.world);
    for (const account of this.touched) this.write(`accounts/${account.user_code}.json`, account);
    this.touched.clear();
  }

  reset() {
    for (const name of ['world.json', 'accounts']) fs.rmSync(path.join(this.dir, name), {recursive: true, force: true});
    this.world = {clock_ms: 0};
    this.testTime = this.lastAsker = undefined;
    this.lines = [];
    this.inbox = [];
    this.codes.clear();
    this.load();
  }

  private load() {
    const accounts = path.join(this.dir, 'accounts');
    const world = path.join(this.dir, 'world.json');
    const read = (file: string) => JSON.parse(fs.readFileSync(file, 'utf8'));
    fs.mkdirSync(accounts, {recursive: true});
    if (fs.existsSync(world)) this.world = read(world);
    const files = fs.readdirSync(accounts).filter(name => name.endsWith('.json'));
    this.accounts = files.map(name => read(path.join(accounts, name)));
    this.touched.clear();
    this.texts.clear();
  }

  /** A crash leaves the old file or the new one, never half of one. */
  private write(name: string, value: unknown) {
    const text = JSON.stringify(value, null, 1);
    if (this.texts.get(name) === text) return;
    const file = path.join(this.dir, name);
    fs.writeFileSync(`${file}.new`, text);
    fs.renameSync(`${file}.new`, file);
    this.texts.set(name, text);
  }
}
