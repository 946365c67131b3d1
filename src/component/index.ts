export * from './StyledText';
export {SimpleAnimations} from './SimpleAnimations';
export {TouchableScale} from './TouchableScale';
