import type {WebPageParams} from '#/data/types/navigation';

/** Holds the parameters of the landscape web page that is in front, as `CocosRotate` does for the game page. */
export class CommonWebRotate {
  static viewProps?: WebPageParams;
}
