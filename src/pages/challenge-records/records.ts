import {isPlainObject} from 'es-toolkit';
import type {ChallengeRecord} from '#/data/types/challenges';
import {readChallenge} from '#/managers/ChallengeManager/records';
import {Strings} from '#/resource/Strings';
import {FunService} from '#/service/FunService';

/** Returns undefined for a malformed record. Records have no server time of their own. */
function readRecord(record: unknown): ChallengeRecord | undefined {
  if (!isPlainObject(record)) return undefined;
  const challenge = readChallenge({current_time: 0, ...record});
  const rank = Number(record.rank);
  return challenge && {...challenge, rank: rank > 0 ? rank : undefined};
}

/** The tournaments that the kid took part in; undefined after a failure. */
export async function loadRecords() {
  const {data} = await FunService.getInstance().getUserChallengeList();
  return Array.isArray(data) ? data.map(readRecord).filter(record => record !== undefined) : undefined;
}

/** By the phone's clock. */
export function statusOf({end_time, is_reward}: Pick<ChallengeRecord, 'end_time' | 'is_reward'>) {
  if (end_time > Date.now() / 1000) return {label: Strings.challenge_ongoing, isClaimable: false};
  if (is_reward) return {label: Strings.awarded, isClaimable: false};
  return {label: Strings.claimReward, isClaimable: true};
}
