// What the native host does on a phone: starts the app inside the frame.
import './refresh';
import './clock';
import {AppRegistry} from 'react-native';
import {loadStorage} from './libraries/mmkv';
import {runPackage} from './modules/runPackage';

async function start() {
  await loadStorage();
  // `require`, not an import: the package reads its storage while it loads.
  require('../common/index');
  if (new URLSearchParams(location.search).has('gallery')) {
    // The gallery names a root too, and the last one counts.
    await runPackage('business.web.bundle');
    await runPackage('gallery.web.bundle');
  }
  AppRegistry.runApplication('app', {rootTag: document.getElementById('root')});
}
void start();
