import {DataDB} from '#/service/DataDB';
import type {Reply} from '#/service/HttpService';
import {outbox} from '#/service/outbox';

interface Kind {
  storageKey: string;
  send(ids: number[]): Promise<Reply<unknown>>;
  /** Undefined without an answer. */
  fetch(): Promise<number[] | undefined>;
  show(ids: number[]): void;
}

/** The things that the kid has chosen: the outfits that the rabbit wears, or the furniture in its room. */
export function thingsInUse({storageKey, send, fetch, show}: Kind) {
  const unsent = outbox<{ids: number[]}>({
    storageKey,
    join: (_, latest) => latest,
    send: ([choice]) => send(choice!.ids),
  });

  /** Shows the server's choice, unless the phone has a newer one. Resolves to true if the server has answered. */
  async function sync() {
    const isSameUser = DataDB.userStamp();
    const isNewerHere = await unsent().beforeFetch();
    const ids = await fetch();
    if (!ids || !isSameUser()) return false;
    if (!isNewerHere()) show(ids);
    return true;
  }

  async function choose(ids: number[]) {
    show(ids);
    const box = unsent();
    const isAccepted = await box.add({ids});
    // The server has refused the choice, so its own one counts.
    if (!isAccepted && !box.waiting) await sync();
  }

  return {sync, choose};
}
