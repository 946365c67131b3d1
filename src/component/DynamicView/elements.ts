import {basicElements, type ElementTable} from '../DataElement';
import {fieldsOf, recordsOf, textOf, type Fields} from '../DataElement/fields';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {H5Module} from '#/service/H5Module';
import {getWritablePath} from '#/utils/FileUtils';
import {logFailure} from '#/utils/logFailure';
import {LocalLottieView} from './LocalLottieView';
import {LoopFinalLottie} from './LoopFinalLottie';

export const dynamicElements = {
  ...basicElements,
  Lottie: {component: LocalLottieView, holds: 'nothing'},
  LoopFinalLottie: {component: LoopFinalLottie, holds: 'nothing'},
} satisfies ElementTable;

/** Runs the actions in order and stops at the first one that fails. */
async function press({key, onPress}: Fields) {
  AnalyticsModule.appClick({$element_id: key});
  for (const {module, function: name, args} of recordsOf(onPress)) {
    await H5Module.getInstance().runHandler(textOf(module), {function: name, args});
  }
}

/** The native players accept only booleans as flags. An absent flag keeps the player's default. */
const flag = (value: unknown) => (value === undefined ? undefined : Boolean(value));

const playerProps = ({style, loop, autoPlay, hotUpdateImageFolder}: Fields, folder: string) => ({
  style,
  loop: flag(loop),
  autoPlay: flag(autoPlay),
  hotUpdateImageFolder: folder + textOf(hotUpdateImageFolder),
});

export const lottieProps = (props: Fields, folder: string) => ({
  ...playerProps(props, folder),
  jsonPath: folder + textOf(props.jsonPath),
});

/** Turns the props of a node into those of its component: paths are completed, press actions become a listener. */
export function componentProps(type: unknown, props: Fields, folder: string): Fields {
  switch (type) {
    case 'Lottie':
      return lottieProps(props, folder);
    case 'LoopFinalLottie': {
      const paths: unknown[] = Array.isArray(props.jsonPaths) ? props.jsonPaths : [];
      return {...playerProps(props, folder), jsonPaths: paths.map(path => folder + textOf(path))};
    }
    case 'Image': {
      const source = fieldsOf(props.source);
      const uri = textOf(source.uri);
      return {...props, source: {...source, uri: !uri || uri.includes('http') ? uri : getWritablePath(folder + uri)}};
    }
    case 'Pressable':
      return {...props, onPress: () => void logFailure('A press action', () => press(props))};
    default:
      return props;
  }
}
