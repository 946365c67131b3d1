/** Blurs the content behind it. */
export {BlurView as Backdrop} from '@sbaiahmed1/react-native-blur';
