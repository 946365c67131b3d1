// The phone's other apps that have to do with this one: those that open links, the chat apps, and the store that it was
// installed from.
import type {QQMessage} from '../../modules/QQModule';
import type {ImageMessage, MiniProgramMessage, WebpageMessage} from '../../modules/WeChatModule';

/** The attribution service's data about the page that has led to the app. */
export type Referral = {channel: string; data: {url: string; timestamp: number}};

export type ChatApp = 'weChat' | 'qq';
/**
 * What was passed to a chat app. `picture`: the address of the shared picture, or of the page's, for the device page.
 */
export type ChatVisit =
  | {kind: 'home'}
  | {kind: 'picture'; message: ImageMessage | QQMessage; picture: string}
  | {kind: 'page'; message: WebpageMessage | QQMessage; picture: string}
  | {kind: 'miniProgram'; message: MiniProgramMessage};

/** The ways on which a running app is opened from outside, each with what it carries. */
type Arrivals = {link: string; weChat: string; wakeUp: Referral};

export class OtherApps {
  /** The link that the next start of the app comes from. */
  nextLaunchLink: string | null = null;
  /** The link that has opened the app. It stays the same for the whole run. */
  launchLink: string | null = null;
  /** The attribution service repeats it at every start. */
  installedFrom?: Referral;
  /** The chat app that is in front. `isSent`: the person has confirmed the share. */
  chat?: ChatVisit & {app: ChatApp; isSent?: boolean};

  /** `app` returns the window that the app runs in; `bringToFront` makes it the active one. */
  constructor(
    private readonly app: () => Window | null,
    private readonly bringToFront: () => void,
  ) {}

  /** For a new process of the app. */
  start() {
    this.launchLink = this.nextLaunchLink;
    this.nextLaunchLink = null;
    this.chat = undefined;
  }

  open<Way extends keyof Arrivals>(way: Way, detail: Arrivals[Way]) {
    this.bringToFront();
    this.app()?.dispatchEvent(new CustomEvent(`opened-by-${way}`, {detail}));
  }

  /** Listeners stand on the app's window and end with it. */
  onOpen<Way extends keyof Arrivals>(way: Way, listener: (detail: Arrivals[Way]) => void) {
    const app = this.app();
    const hear = (event: Event) => listener((event as CustomEvent<Arrivals[Way]>).detail);
    app?.addEventListener(`opened-by-${way}`, hear);
    return () => app?.removeEventListener(`opened-by-${way}`, hear);
  }
}
