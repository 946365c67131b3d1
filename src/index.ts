// Entry of the business package.
import {getBundleId} from 'react-native-device-info';
import {registerBusinessRoot} from '../common/packages';
import {App} from '#/App';
import {Strings} from '#/resource/Strings';

/** The Chinese and the English app are two builds with bundle ids of their own. */
const chinese = ['com.quellan.trovane', 'com.quellan.practice'];

Strings.setLanguage(chinese.includes(getBundleId()) ? 'zh-cn' : 'en-us');
registerBusinessRoot(App);
