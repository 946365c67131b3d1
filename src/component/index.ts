export {ChallengeList} from './ChallengeList';
export * from './StyledText';
export {SimpleAnimations} from './SimpleAnimations';
export {TouchableScale} from './TouchableScale';
export {TxSuperPlayerView} from './TxSuperPlayerView';
export {VideoExplain} from './VideoExplain';
