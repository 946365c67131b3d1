// Entry of the start-up package.
import 'react-native-get-random-values';
import {AppRegistry} from 'react-native';
import {RootApp} from './RootApp';
// Imported without names, so that it loads at once and the clock of the start-up log begins here.
import './update';

AppRegistry.registerComponent('app', () => RootApp);
