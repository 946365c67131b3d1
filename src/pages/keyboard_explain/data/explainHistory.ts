import {isString, uniq} from 'es-toolkit';
import {STORE_EXPLAIN_HISTORY} from '#/common/StorageKeys';
import {DataDB} from '#/service/DataDB';
import {readOrDefault} from '#/service/storedRecords';

const MAX_ENTRIES = 10;

/** The user's explained formulas as they were typed, newest first. */
export const readHistory = (): string[] =>
  readOrDefault<unknown[]>(STORE_EXPLAIN_HISTORY, () => DataDB.getUserItemList(STORE_EXPLAIN_HISTORY), []).filter(
    isString,
  );

export const writeHistory = (history: readonly string[]) => DataDB.setUserItemList(STORE_EXPLAIN_HISTORY, history);

/** A full list loses its last entry, even if it already contains the formula. */
export const addToHistory = (history: readonly string[], formula: string) =>
  uniq([formula, ...history.slice(0, MAX_ENTRIES - 1)]);
