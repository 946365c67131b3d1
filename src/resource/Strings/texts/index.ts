import {calendar} from './calendar';
import {challenges} from './challenges';
import {consent} from './consent';
import {course} from './course';
import {dressUp} from './dressUp';
import {family} from './family';
import {games} from './games';
import {general} from './general';
import {grade} from './grade';
import {login} from './login';
import {myPage} from './myPage';
import {network} from './network';
import {practice} from './practice';
import {reports} from './reports';
import {settings} from './settings';
import {sharing} from './sharing';
import {signIn} from './signIn';
import {videos} from './videos';

/** Every text of the interface. Each key belongs to one group only. */
export const texts = {
  ...calendar,
  ...challenges,
  ...consent,
  ...course,
  ...dressUp,
  ...family,
  ...games,
  ...general,
  ...grade,
  ...login,
  ...myPage,
  ...network,
  ...practice,
  ...reports,
  ...settings,
  ...sharing,
  ...signIn,
  ...videos,
};
export type TextKey = keyof typeof texts;
