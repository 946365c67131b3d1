// Under Jest, `react-native-worklets` would draw a frame every millisecond, also on a fake clock, and animations would
// take most of the tests' time.
const FRAME = 16;

exports.mockedRequestAnimationFrame = callback => setTimeout(() => callback(performance.now()), FRAME);
