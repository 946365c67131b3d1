// What an import in the app's sources loads. Metro and Jest both use this.
import path from 'node:path';
import {root} from './root';

const standIn = (name: string) => path.join(root, 'host/libraries', name);

// Native libraries, and our file that replaces each of them in a browser. The libraries' own web builds would use the
// browser instead of the simulated phone.
const standIns: Record<string, string> = {
  'react-native-mmkv': 'mmkv.ts',
  'react-native-blob-util': 'blobUtil.ts',
  'react-native-zip-archive': 'zipArchive.ts',
  '@react-native-community/netinfo': 'netInfo.ts',
  'react-native-device-info': 'deviceInfo.ts',
  'react-native-haptic-feedback': 'haptics.ts',
  'react-native-keychain': 'keychain.ts',
  'react-native-sound': 'sound.ts',
  'react-native-webview': 'webView.tsx',
  'react-native-pager-view': 'pagerView.tsx',
  'react-native-video': 'video.tsx',
  '@react-native-camera-roll/camera-roll': 'cameraRoll.ts',
  'react-native-camera-kit': 'camera.tsx',
  'react-native-view-shot': 'viewShot.ts',
  '@react-native-clipboard/clipboard': 'clipboard.ts',
  'lottie-react-native': 'lottie.tsx',
  '@sbaiahmed1/react-native-blur': 'blur.tsx',
};

/** `#/managers/X` is `src/managers/X`. */
export const own = (request: string) => (request.startsWith('#/') ? path.join(root, 'src', request.slice(2)) : request);

/**
 * The GraphQL client only parses, prints and visits documents, so schemas, validation and execution (225 KB) are left
 * out.
 */
export const lean = (request: string) => (request === 'graphql' ? 'graphql/language' : request);

/** The file that replaces `request` in a browser, if any. */
export function webAlias(request: string, origin: string) {
  // The router handles the back key as on a phone: with its native file, and the stand-in's BackHandler.
  const router = /[\\/]@react-navigation[\\/]native[\\/]/.test(origin);
  if (router && request === './useBackButton') {
    return path.join(root, 'node_modules/@react-navigation/native/lib/module/useBackButton.native.js');
  }
  if (request === 'react-native') {
    const library = !router && /[\\/]node_modules[\\/]/.test(origin);
    // The project itself may lie in a folder of this name.
    const isHost = /[\\/]host[\\/]/.test(origin.replace(root, ''));
    return library || isHost ? 'react-native-web' : standIn('reactNative.ts');
  }
  // The router's libraries use the real package. The app itself uses only its overlay.
  if (request === 'react-native-screens' && !/[\\/]node_modules[\\/]/.test(origin)) return standIn('screens.tsx');
  const replacement = standIns[request];
  if (replacement) return standIn(replacement);
  const safeArea = /[\\/]react-native-safe-area-context[\\/]/.test(origin);
  if (safeArea && /^\.\/(NativeSafeAreaProvider|InitialWindow)(\.js)?$/.test(request)) {
    return standIn('NativeSafeAreaProvider.tsx');
  }
  const stack = /[\\/]@react-navigation[\\/]native-stack[\\/]/.test(origin);
  if (stack && /views\/NativeStackView(\.js)?$/.test(request)) return standIn('NativeStackView.tsx');
  return undefined;
}
