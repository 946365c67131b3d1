import blob from 'react-native-blob-util';
import {retry} from 'es-toolkit';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {FunService} from '#/service/FunService';
import {xlog} from '#/service/LogService';
import {getLogFilePath} from '#/utils/FileUtils';
import {logFailure} from '#/utils/logFailure';

const REPEATS = 3;
/** In ms. */
const PAUSE = 5000;

async function findLogFiles() {
  await logFailure('Completing the log files', () => xlog.appenderFlush(true));
  const folder = getLogFilePath();
  if (!(await blob.fs.isDir(folder))) return [];
  return (await blob.fs.ls(folder)).map(name => folder + name);
}

/** Sends the picture to the developers, and the log files with it. Fails when the picture does not arrive. */
export async function sendScreenShot(picture: string) {
  const service = FunService.getInstance();
  const logs = await findLogFiles();
  const send = async () => {
    for (const path of logs) void logFailure('The upload of a log file', () => service.uploadLogFile(path));
    if (!picture) return;
    const address = await service.uploadScreenShot(picture);
    if (address === undefined) throw new Error('The server lets no picture in');
    AnalyticsModule.feedback(address);
  };
  await retry(send, {retries: REPEATS, delay: PAUSE});
}
