import {isPlainObject} from 'es-toolkit';
import {STORE_CONFIG_PREFIX, STORE_TREECONFIG_PREFIX} from '#/common/StorageKeys';
import type {GameTree} from '#/data/types/game';
import type {PracticeTree} from '#/data/types/practice';
import type {VersionEntry, VersionObject} from '#/data/types/resources';
import {storedRecord} from '#/service/storedRecords';

export interface Trees {
  fun_practice_press_tree: PracticeTree;
  velkor_press_tree: GameTree;
}
export type ManagedRes = keyof Trees;

/** {} until a first version is installed. */
export const getRes = <Type extends ManagedRes>(type: Type) =>
  storedRecord<Trees[Type]>(STORE_TREECONFIG_PREFIX + type);
/** As `getRes`: the versions of the tree and its packages. */
export const getResConfig = (type: ManagedRes) => storedRecord<VersionObject>(STORE_CONFIG_PREFIX + type);

/** 0 when there is none. */
export const treeVersion = ({tree}: Partial<VersionObject>) => Number(tree?.version) || 0;

/** The tree and the packages; all else in a version object is plain values. */
export const entriesOf = (versions: Partial<VersionObject>) =>
  Object.entries(versions).filter((member): member is [string, VersionEntry] => isPlainObject(member[1]));
