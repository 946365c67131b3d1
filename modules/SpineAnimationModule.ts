import {NativeModules, requireNativeComponent, type ViewProps} from 'react-native';

export type SpineViewProps = Pick<ViewProps, 'style'> & {
  /** The module's methods address the view by this id. */
  nativeID: string;
  /**
   * The folder of both files below the documents folder, with "/" at both ends. If it is missing, the view reads the same
   * path below "local_assets/resources_in_writablepath" among the app's assets.
   */
  assetsPath: string;
  skeletonFileName: string;
  atlasFileName: string;
  /** The animation that plays first, and whether it repeats. */
  animationName?: string;
  loop?: boolean;
  /** Top, right, bottom and left, in thirds of a point. */
  padding?: readonly [number, number, number, number];
  /** For a loop, after each round. Not sent for an animation that another one has replaced. */
  onAnimationComplete?(event: {nativeEvent: {animationName: string}}): void;
  /** A file or an animation is missing or broken. No event follows it. */
  onError?(event: {nativeEvent: {message: string}}): void;
};

/** Skeletal animations of Spine. `view`: the `nativeID` of a mounted view. */
type Spec = {
  setAnimation(view: string, track: number, name: string, loop: boolean): void;
  toggleSkin(view: string, name: string): void;
};
export const SpineAnimationModule: Partial<Spec> | undefined = NativeModules.SpineAnimationModule;

/** Plays one skeleton. */
export const NativeSpineView = requireNativeComponent<SpineViewProps>('SpineAnimationView');
