import type {GameSettings} from '../../content/questions/types';
import type {RequiredPackage} from '../../src/data/types/game';
import * as files from '../libraries/files';

/** Where the app unpacks them. */
const FOLDER = '/data/files/UpdateAssets/subpackages';

export class BrokenPackage extends Error {
  constructor(
    readonly gameKey: string,
    reason: unknown,
  ) {
    super(`The package ${gameKey} cannot be loaded: ${reason}`);
  }
}

async function readPackage({gameKey, gameKeyWithVersion}: RequiredPackage): Promise<GameSettings> {
  try {
    return JSON.parse(new TextDecoder().decode(await files.load(`${FOLDER}/${gameKeyWithVersion}/game.json`)));
  } catch (error) {
    throw new BrokenPackage(gameKey, error);
  }
}

/** What the unpacked packages of a game say together. They hold data only. */
export async function readSettings(packages: RequiredPackage[]): Promise<GameSettings> {
  return Object.assign({}, ...(await Promise.all(packages.map(readPackage))));
}
