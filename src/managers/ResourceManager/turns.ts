import {Mutex} from 'es-toolkit';

const turns = new Map<string, Mutex>();

export function turnAt(place: string) {
  const turn = turns.get(place) ?? new Mutex();
  turns.set(place, turn);
  return turn;
}

/** Runs work on the same file or folder one after the other. */
export async function inTurn<Result>(place: string, work: () => Promise<Result>) {
  const turn = turnAt(place);
  await turn.acquire();
  try {
    return await work();
  } finally {
    turn.release();
  }
}
