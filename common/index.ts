// Entry of the start-up package.
import 'react-native-get-random-values';
import {AppRegistry} from 'react-native';
import {RootApp} from './RootApp';
// Bare, so that the clock of the start-up log begins here.
import './update';

AppRegistry.registerComponent('app', () => RootApp);
