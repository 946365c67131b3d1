import blob from 'react-native-blob-util';
import {isPlainObject} from 'es-toolkit';
import {RESOURCE_PACK_PATH, RESOURCES_PACK_IN_WRITABLEPATH} from '#/common/Constants';
import {PackId} from '#/data/Enumerations/resources';
import {GREETING_TABLE} from '#/data/greeters';
import type {GreetingAnimations} from '#/data/types/popup';
import {getAssetsPath, getWritablePath} from '#/utils/FileUtils';
import {Log} from '#/utils/LogUtils';

const {fs} = blob;

/** Below the folder of the packs. */
export const GREETING_PACK = `resource_${PackId.greetings}/`;

const hasTexts = (record: unknown, ...fields: string[]) =>
  isPlainObject(record) && fields.every(field => typeof record[field] === 'string');
const isListOf = (list: unknown, ...fields: string[]) =>
  Array.isArray(list) &&
  list.length > 0 &&
  list.every(motion => hasTexts(motion, ...fields) && (!motion.audio || hasTexts(motion, 'audio')));

/** The id goes to the server as an Int. A greeting that threw while rendering would open again at every focus. */
const isPlayable = (id: string, record: unknown) =>
  /^\d{1,9}$/.test(id) &&
  isPlainObject(record) &&
  hasTexts(record, 'model') &&
  isListOf(record.intro, 'name') &&
  isListOf(record.actions, 'name', 'description', 'image', 'image1');

/** The downloaded table, else the shipped one, as it is. Rejects when it is unreadable. */
export async function readGreetingFile(): Promise<GreetingAnimations> {
  const own = getWritablePath(RESOURCE_PACK_PATH + GREETING_PACK + GREETING_TABLE);
  const shipped = getAssetsPath(RESOURCES_PACK_IN_WRITABLEPATH + GREETING_PACK + GREETING_TABLE);
  const table: GreetingAnimations | null = JSON.parse(
    await fs.readFile((await fs.exists(own)) ? own : shipped, 'utf8'),
  );
  if (!table || !isPlainObject(table.animations)) throw new TypeError('The greeting table has no animations');
  return table;
}

/** The same without malformed greetings. */
export async function readGreetingTable(): Promise<GreetingAnimations> {
  const table = await readGreetingFile();
  const playable = Object.entries(table.animations).filter(([id, record]) => {
    if (isPlayable(id, record)) return true;
    Log.w(`The greeting ${id} is malformed`);
    return false;
  });
  return {animations: Object.fromEntries(playable)};
}
