/** The app's image view: what it has shown once stays in memory and on disk. */
export {Image, ImageBackground, type ImageProps} from 'react-native';
