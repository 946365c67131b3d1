import {sum} from 'es-toolkit';
import {ProgressType} from '#/data/Enumerations';
import type {GameLoadCallbacks, RequiredPackage} from '#/data/types/game';
import {ResourceManager} from '#/managers/ResourceManager';
import {Log} from '#/utils/LogUtils';

/** The error that callers and the engine get for every failure here. */
export const UNPACK_FAILED = 'some game download fail';
/** Progress is reported only when the sum of the packages' fractions has grown by more than this. */
const STEP = 0.02;

/** The pack's engine packages, and whatever else it has for `gameKey`. */
export function enginePackages(resourceId: number, gameKey?: string) {
  const pack = ResourceManager.getInstance().getResourceInfo(resourceId);
  if (!pack) throw new Error(`Pack ${resourceId} is not on the device`);
  return pack.dependencies.filter(
    ({type, game_key}) => type === 'cocos' || (game_key !== undefined && game_key === gameKey),
  );
}

export const requiredPackage = (gameKey: string, version: number | string): RequiredPackage => ({
  gameKey,
  gameKeyWithVersion: `${gameKey}/${version}`,
});
export const allPackages = (resourceId: number, gameKey?: string) =>
  enginePackages(resourceId, gameKey).map(({game_key, version}) => requiredPackage(game_key!, version));

/**
 * Installs packages of a pack for the engine: those in `gameKeys`, by default all. A failure does not stop the others.
 */
export async function unpack(resourceId: number, onProgress: (fraction: number) => void, gameKeys?: readonly string[]) {
  const packages = enginePackages(resourceId);
  const wanted = gameKeys?.map(key => packages.find(({game_key}) => game_key === key)) ?? packages;
  const fractions = wanted.map(() => 0);
  let reported = -1;
  const outcomes = await Promise.allSettled(
    wanted.map(async (dependency, i) => {
      if (!dependency) throw new Error(`Pack ${resourceId} has no package "${gameKeys?.[i]}"`);
      await ResourceManager.getInstance().installGamePackage(dependency, fraction => {
        fractions[i] = fraction;
        const total = sum(fractions);
        if (total - reported <= STEP) return;
        reported = total;
        onProgress(total / wanted.length);
      });
    }),
  );
  const reasons = outcomes.flatMap(outcome => (outcome.status === 'rejected' ? [outcome.reason] : []));
  Log.i('isAllTaskSuccess', !reasons.length, outcomes.length, ...reasons);
  if (reasons.length) throw UNPACK_FAILED;
}

interface Options {
  resourceId: number;
  /** By default all packages of the pack. */
  gameKeys?: readonly string[];
  callbackObj?: GameLoadCallbacks;
}
export function unzipCocosPackage({resourceId, gameKeys, callbackObj: {onProgress, onSuccess, onError} = {}}: Options) {
  const report = (fraction: number) => onProgress?.(fraction, ProgressType.Unzip);
  void unpack(resourceId, report, gameKeys).then(onSuccess, (error: unknown) => {
    Log.e('CocosPackageManager unzipCocosPackage : ', resourceId, error);
    onError?.(UNPACK_FAILED);
  });
}
