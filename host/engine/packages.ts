import type {GameSettings} from '../../content/questions/types';
import type {RequiredPackage} from '../../src/data/types/game';
import * as files from '../libraries/files';
import type {AppSide} from './AppSide';

/** Where the app unpacks them. */
const FOLDER = '/data/files/UpdateAssets/subpackages';
/** Where the app unpacks files from the archive of problem sets. */
const PROBLEM_SETS = '/data/files/ProblemSetPack';

const readJson = async (path: string) => JSON.parse(new TextDecoder().decode(await files.load(path)));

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
    return await readJson(`${FOLDER}/${gameKeyWithVersion}/game.json`);
  } catch (error) {
    throw new BrokenPackage(gameKey, error);
  }
}

/** Merges the settings of a game's unpacked packages, which hold data only. */
export async function readSettings(packages: RequiredPackage[]): Promise<GameSettings> {
  return Object.assign({}, ...(await Promise.all(packages.map(readPackage))));
}

/** Reads a file from the archive of problem sets, which the app has to unpack first. */
export async function readProblemSet<Contents>(app: AppSide, name: number | string): Promise<Contents> {
  const file = `${name}.json`;
  await app.ask('unzip', {filePaths: [file]});
  return readJson(`${PROBLEM_SETS}/${file}`);
}
