// Entry of the start-up package.
import 'react-native-get-random-values';
import {AppRegistry} from 'react-native';
import {RootApp} from './RootApp';

AppRegistry.registerComponent('app', () => RootApp);
