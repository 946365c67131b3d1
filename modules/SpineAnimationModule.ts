import {NativeModules, requireNativeComponent, type ViewProps} from 'react-native';

export type SpineViewProps = Pick<ViewProps, 'style'> & {
  /** Names the view in the module's commands. */
  nativeID: string;
  /**
   * The folder of both files, from the documents folder, with "/" at both ends. Where there is none, the view reads the
   * same folder of the shipped "resources_in_writablepath".
   */
  assetsPath: string;
  skeletonFileName: string;
  atlasFileName: string;
  /** The animation that plays first, and whether it repeats. */
  animationName?: string;
  loop?: boolean;
  /** Top, right, bottom and left, in pixels of a phone that has three a point. */
  padding?: readonly [number, number, number, number];
  /** For a loop after each round; never for an animation that another one replaced. */
  onAnimationComplete?(event: {nativeEvent: {animationName: string}}): void;
  /** A file or an animation is missing or broken. The view reports nothing after it. */
  onError?(event: {nativeEvent: {message: string}}): void;
};

type Spec = {
  setAnimation(view: string, track: number, name: string, loop: boolean): void;
  toggleSkin(view: string, name: string): void;
};
export const SpineAnimationModule: Partial<Spec> | undefined = NativeModules.SpineAnimationModule;

export const NativeSpineView = requireNativeComponent<SpineViewProps>('SpineAnimationView');
