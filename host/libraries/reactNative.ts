// Replaces 'react-native' for the app's own code: the browser's UI kit, with additions for what it lacks and for what
// the device page controls.
import '../network';
import './uiKit/nestedLists';
import './uiKit/removedLists';
import {View} from 'react-native-web';
import {CocosView} from '../engine/CocosView';
import {hostModules} from '../modules';
import {LiteAvPlayerView} from '../player/LiteAvPlayer';
import {SuperPlayer} from '../player/SuperPlayer';
import {SpineView} from '../spine/SpineView';

export * from 'react-native-web';
export {NativeEventEmitter} from './nativeEvents';
export {Alert} from './uiKit/Alert';
export {Animated} from './uiKit/Animated';
export {AppState} from './uiKit/AppState';
export {BackHandler} from './uiKit/BackHandler';
export {Dimensions, useWindowDimensions} from './uiKit/Dimensions';
export {Image, ImageBackground} from './uiKit/Image';
export {Linking} from './uiKit/Linking';
export {PermissionsAndroid} from './uiKit/PermissionsAndroid';
export {Pressable} from './uiKit/Pressable';
export {RefreshControl} from './uiKit/RefreshControl';
export {Share} from './uiKit/Share';
export {StatusBar} from './uiKit/StatusBar';
export {Switch} from './uiKit/Switch';
export {Text, TextInput} from './uiKit/Text';
export {ToastAndroid} from './uiKit/ToastAndroid';
export {View} from './uiKit/View';
export const NativeModules = hostModules;

const hostViews = {
  CocosView,
  SpineAnimationView: SpineView,
  WebdavServerView: View,
  LiteAvPlayerView,
  TxSuperPlayer: SuperPlayer,
  ExSuperPlayer: SuperPlayer,
};
/** The phone's own views, by name. */
export const requireNativeComponent = (name: keyof typeof hostViews) => hostViews[name];

type Command = (...input: unknown[]) => void;
/** Sends commands to such a view by calling the methods of its ref. */
export const codegenNativeCommands = ({supportedCommands}: {supportedCommands: string[]}) =>
  Object.fromEntries(
    supportedCommands.map(name => [
      name,
      (view: Record<string, Command>, ...input: unknown[]) => view[name]!(...input),
    ]),
  );
