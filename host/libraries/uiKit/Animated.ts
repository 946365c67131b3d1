import {Animated as Web} from 'react-native';
import {Image} from './Image';

/** A browser has no native driver, and says so in the console at each request for it. */
const inScript =
  <Value, Config extends object, Result>(run: (value: Value, config: Config) => Result) =>
  (value: Value, config: Config) =>
    run(value, {...config, useNativeDriver: false});

export const Animated = {
  ...Web,
  timing: inScript(Web.timing),
  spring: inScript(Web.spring),
  decay: inScript(Web.decay),
  event: (...[mapping, config]: Parameters<typeof Web.event>) =>
    Web.event(mapping, {...config, useNativeDriver: false}),
  Image: Web.createAnimatedComponent(Image),
};
