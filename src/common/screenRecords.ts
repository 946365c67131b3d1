import type {NativeStackScreenProps} from '@react-navigation/native-stack';
import type {RouteParams} from '#/data/routes';

// The few records of screens that core modules read or write.

/** The game page that is open, or the last one: the engine's calls turn it and change its parameters. */
export class CocosRotate {
  static viewProps?: NativeStackScreenProps<RouteParams, 'Cocos'>;
}
