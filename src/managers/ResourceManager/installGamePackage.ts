import blob from 'react-native-blob-util';
import {noop} from 'es-toolkit';
import {joinInside, moveFile} from '../../../common/files';
import {unzip} from '../../../common/unzip';
import {SUBGAME_PACK_PATH} from '#/common/Constants';
import type {Dependency} from '#/data/types/resources';
import {ArchiveManager} from '#/managers/ArchiveManager';
import {checkDir, cpDir, getWritablePath, unlinkIfExists} from '#/utils/FileUtils';
import {gameFolder} from './gamePackages';
import type {ResourceManager} from './index';
import {inTurn} from './turns';

/** Installs the game completely or not at all. Resolves at once if it is already installed. */
export async function installGamePackage(
  this: ResourceManager,
  dependency: Dependency,
  onProgress: (fraction: number) => void = noop,
) {
  const {game_key = '', version} = dependency;
  const place = gameFolder(game_key, version);
  await inTurn(place, async () => {
    const waiting = await this.downloadCocosPackage(dependency);
    if (!waiting) return;
    const {archive, base} = waiting;
    const aside = joinInside(getWritablePath(SUBGAME_PACK_PATH), `${game_key}_${version}`);
    try {
      // Left over if the app was killed during an installation.
      await unlinkIfExists(aside);
      if (base) await cpDir(gameFolder(game_key, base), aside);
      await ArchiveManager.getInstance().unzip(unzip, archive, aside, undefined, undefined, undefined, onProgress);
      await blob.fs.writeFile(`${aside}/version.json`, String(version), 'utf8');
      await checkDir(place.slice(0, place.lastIndexOf('/')));
      await moveFile(aside, place);
      await unlinkIfExists(archive).catch(noop);
    } catch (error) {
      if (base) this.addSkipDiffPackage(game_key, version);
      throw error;
    } finally {
      await unlinkIfExists(aside).catch(noop);
    }
  });
  onProgress(1);
}
