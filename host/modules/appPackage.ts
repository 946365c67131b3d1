// The package check and the system's installer. A package is a line of JSON and padding (backend/apk.ts).
import {attempt} from 'es-toolkit';
import {device} from '../libraries/device';
import * as files from '../libraries/files';
import {Alert} from '../libraries/uiKit/Alert';

type Manifest = {packageName: string; signer: string; version: string; size: number};

const OWN_SIGNER = 'Quellan';
const MIME_TYPE = 'application/vnd.android.package-archive';

const texts = {
  zh: {question: '要安装版本 # 吗？', broken: '解析软件包时出现问题', install: '安装', cancel: '取消'},
  en: {question: 'Install version #?', broken: 'The package cannot be parsed', install: 'Install', cancel: 'Cancel'},
};

/** Nothing for a file that is no package, or only a piece of one. */
async function readManifest(path: string) {
  const bytes = await files.load(path);
  const firstLine = new TextDecoder().decode(bytes.subarray(0, bytes.indexOf(10)));
  const [, manifest] = attempt((): Manifest | null => JSON.parse(firstLine));
  return manifest?.size === bytes.length ? manifest : undefined;
}

const isOwn = (manifest?: Manifest) => manifest?.packageName === device.bundleId && manifest.signer === OWN_SIGNER;

export const appPackage = {isOwnPackage: async (path: string) => isOwn(await readManifest(path))};

/** The app's process ends when it is replaced; its next start is the new version. */
function install(manifest: Manifest) {
  device.note(`installs ${manifest.packageName} ${manifest.version}`);
  if (!isOwn(manifest)) return;
  device.version = manifest.version;
  device.exit();
}

/** Opens a file with the app for its type. The installer takes any package: checking whose it is is up to the caller. */
export async function actionViewIntent(path: string, mime: string) {
  if (device.settings.platform !== 'android') throw new Error('actionViewIntent only supports Android.');
  if (mime !== MIME_TYPE) throw new Error(`No app installed for ${mime}`);
  const text = texts[device.settings.build];
  const manifest = (await files.exists(path)) ? await readManifest(path) : undefined;
  device.note(`opens the installer on ${path}`);
  if (!manifest) return Alert.alert(text.broken);
  return Alert.alert(
    text.question.replace('#', manifest.version),
    `${path.split('/').at(-1)}\n${manifest.packageName}`,
    [{text: text.install, onPress: () => install(manifest)}, {text: text.cancel}],
  );
}
