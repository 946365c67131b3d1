import {useCallback, useState} from 'react';
import {useFocusEffect} from '@react-navigation/native';
import type {ChallengeListItem} from '#/data/types/challenges';
import {ChallengeManager} from '#/managers/ChallengeManager';
import {Strings} from '#/resource/Strings';
import {logFailure} from '#/utils/logFailure';

/**
 * The manager's tournaments, read at each focus of the screen and then every `period` ms while one runs. With
 * `renewsOnLeave` the list is fetched anew when the screen loses the focus.
 */
export function useChallengeItems(period: number, {renewsOnLeave = false} = {}) {
  const [items, setItems] = useState<ChallengeListItem[]>([]);
  useFocusEffect(
    useCallback(() => {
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
        const isEmpty = (await read()).length === 0;
        if (!isEmpty && isHere) timer = setInterval(() => void logFailure('Reading the tournaments', tick), period);
      });
      return () => {
        isHere = false;
        clearInterval(timer);
        if (renewsOnLeave) void logFailure('Renewing the tournaments', () => manager.updateChallengeList());
      };
    }, [period, renewsOnLeave]),
  );
  return items;
}
