import {observable} from '#/common/observable';
import {STORE_CHALLENGE_SCORES} from '#/common/StorageKeys';
import type {ChallengeInfo, ChallengeResult} from '#/data/types/challenges';
import {FunService} from '#/service/FunService';
import {outbox} from '#/service/outbox';

interface Run {
  challengeId: ChallengeInfo['id'];
  score: number;
}

/** The callers that wait for a run's rank. Runs from before a restart have none. */
const callers = new WeakMap<Run, (result: ChallengeResult) => void>();

/** The tournament that has last accepted a score of the kid, maybe long after the run. */
export const lastRanked = observable<{id?: ChallengeInfo['id']}>({});

/** The server refuses the scores of ended tournaments; they are then dropped. */
const scores = outbox<Run, ChallengeResult>({
  storageKey: STORE_CHALLENGE_SCORES,
  batchSize: 1,
  send: ([run]) => FunService.getInstance().addRankLog(run!.challengeId, run!.score),
  onAccepted(result, [run]) {
    callers.get(run!)?.(result);
    lastRanked.set({id: run!.challengeId});
  },
});

/** Resolves with the kid's rank once the server has the score; never if it refuses the score. */
export function addScore(challengeId: ChallengeInfo['id'], score: number) {
  const run = {challengeId, score};
  return new Promise<ChallengeResult>(resolve => {
    callers.set(run, resolve);
    void scores().add(run);
  });
}
