/** Blurs whatever lies behind it. */
export {BlurView as Backdrop} from '@sbaiahmed1/react-native-blur';
