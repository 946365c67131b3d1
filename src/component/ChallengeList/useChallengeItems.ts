import {useState} from 'react';
import type {ChallengeListItem} from '#/data/types/challenges';
import {useToday} from '#/hooks/useToday';
import {useWhileFocused} from '#/hooks/useWhileFocused';
import {ChallengeManager} from '#/managers/ChallengeManager';
import {Strings} from '#/resource/Strings';
import {logFailure} from '#/utils/logFailure';

/**
 * Returns the manager's tournaments. Reads them on each focus of the screen and on each new day, and then every
 * `period` ms while a tournament is running. With `renewsOnLeave`, the list is fetched again when the screen loses the
 * focus.
 */
export function useChallengeItems(period: number, {renewsOnLeave = false} = {}) {
  const [items, setItems] = useState<ChallengeListItem[]>([]);
  const today = useToday();
  useWhileFocused(() => {
    const manager = ChallengeManager.getInstance();
    let isHere = true;
    let timer: ReturnType<typeof setInterval> | undefined;

    async function read() {
      const list = await manager.getChallengeList();
      if (isHere) setItems(list);
      return list;
    }
    async function tick() {
      if ((await manager.getChallengeEntryState()) === Strings.challenge_close) clearInterval(timer);
      else await read();
    }
    void logFailure('Reading the tournaments', async () => {
      await read();
      // Updates an old list first: the reads below use the cached list, and stop if no tournament in it is running.
      await manager.freshList();
      const isEmpty = (await read()).length === 0;
      if (!isEmpty && isHere) timer = setInterval(() => void logFailure('Reading the tournaments', tick), period);
    });
    return () => {
      isHere = false;
      clearInterval(timer);
      if (renewsOnLeave) void logFailure('Renewing the tournaments', () => manager.updateChallengeList());
    };
    // eslint-disable-next-line react-hooks/exhaustive-deps, react/memo-dependencies -- a new day can begin with a new tournament
  }, [period, renewsOnLeave, today]);
  return items;
}
