// Replaces the frames that `react-native-worklets` sets up under Jest. Its frames follow each other without a pause, so
// an animation would run 1000 times a second, by a fake clock too.
const FRAME = 16;

exports.mockedRequestAnimationFrame = callback => setTimeout(() => callback(performance.now()), FRAME);
