import {device} from '../../host/libraries/device';
import {TaskCond} from '#/data/EventNames';
import {TaskManager} from '#/managers/TaskManager';
import {UserData} from '#/service/UserData';
import {store} from '#/state/DataStore';
import {RandomPhone} from './randomPhone';

/** A Monday. */
export const START = new Date(2026, 2, 2, 12);

/**
 * Two phones of one account. Its two kids take turns on them, with the home open. Their parents sign out now and then;
 * the guest in between does nothing.
 */
export class RandomFamily<Kid> extends RandomPhone<Kid> {
  /** Which of the two phones is in use. */
  phone = 0;
  /** Runs at each end of the app, while its data can still be read. */
  onEnd = () => {};

  private readonly enter = () => this.signIn(this.phones()[0]!);
  private readonly turns = [this.switchKid, this.switchKid, this.switchKid, this.enter, () => UserData.logout()];
  readonly isIn = () => Boolean(store.getState().user.is_registered_user);

  /** The server's clock follows that of the phones. */
  protected override ask(address: string, init?: RequestInit) {
    const headers = new Headers(init?.headers);
    headers.set('x-own-clock', String(Date.now()));
    return super.ask(address, {...init, headers});
  }

  private connect(line: typeof this.line) {
    this.line = line;
    device.set({network: line === 'dead' ? 'none' : 'wifi'});
  }

  /** As an ordinary start. The home then follows the network, and notices when the app returns to the foreground. */
  protected override async start() {
    await super.start();
    require('#/flows/networkState');
    for (const phase of [TaskCond.PermissionInit, TaskCond.ShowNavigation, TaskCond.HomePageEnter]) {
      await this.finish(TaskManager.getInstance().sendTask(phase));
    }
  }
  protected override async endRun() {
    await super.endRun();
    this.onEnd();
  }
  override async swap() {
    await super.swap();
    this.phone = 1 - this.phone;
  }

  /** This phone sleeps for ten hours, while `others` happens. Its app stays in memory. */
  async sleepDuring(others: () => Promise<unknown>) {
    device.set({appState: 'background'});
    await this.finish(others());
    this.sleep();
  }

  override async live(seed: number, act: (time: number) => unknown) {
    this.phone = 0;
    this.connect('good');
    jest.setSystemTime(START);
    await this.begin(seed);
    await this.signUp();
    // The login of a guest isn't awaited.
    await this.wait(10_000);
    await this.kids();

    for (let time = 1; time <= 40; time++) {
      const happens = this.random.part();
      if (happens < 0.1) this.connect(this.random.pick(['good', 'poor', 'poor', 'dead']));
      else if (happens < 0.2) device.set({freeBytes: happens < 0.15 ? 0 : 1e9});
      else if (happens < 0.25) this.sleep();
      else if (happens < 0.32) await this.swap();
      const isVisit = happens > 0.85 || !this.isIn();
      void Promise.allSettled([isVisit ? this.random.pick(this.isIn() ? this.turns : [this.enter])() : act(time)]);
      await this.wait(this.random.pick([0, 100, 2000]));
    }
    this.connect('good');
    await this.rest();
  }

  /** Calls `check` for each kid on the current phone. */
  async visitKids(check: () => Promise<unknown>) {
    await this.finish(this.enter());
    if (!this.isIn()) throw new Error('The family cannot sign in');
    for (const kid of await this.kids()) {
      if (kid.subid !== store.getState().user.subid) await this.finish(UserData.switchKid(kid));
      await check();
    }
  }
}
