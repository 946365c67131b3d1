import type {WebPageParams} from '#/data/types/navigation';

/** Holds the parameters of the focused landscape web page, as `CocosRotate` does for the game page. */
export class CommonWebRotate {
  static viewProps?: WebPageParams;
}
