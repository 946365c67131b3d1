// A later version of the start-up package, for the backend to publish.
import '../../common/index';
import {AppRegistry} from 'react-native';
import {RootApp} from '../../common/RootApp';
import {withRibbon} from './withRibbon';

const Next = withRibbon(RootApp, 'left', '新启动 New start-up');
AppRegistry.registerComponent('app', () => Next);
