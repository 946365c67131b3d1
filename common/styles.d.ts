import 'react-native';

// Android ignores `pointerEvents` on images and texts: they block the touches of the views below. Set it on a `View`
// around them.
declare module 'react-native' {
  interface ImageStyle {
    pointerEvents?: undefined;
  }
  interface TextStyle {
    pointerEvents?: undefined;
  }
}
