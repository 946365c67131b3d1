/*
 * Shows a skeletal animation on a canvas, with one `Player` per mounted view. The player loads its
 * figure, then a loop over `requestAnimationFrame` advances a `Track` and draws its pose.
 * `spineAnimation` finds players by `nativeID` and just leaves a wish in `asked` or `skin`, which
 * the next frame picks up. An error ends the loop and reaches the app through `onError`.
 */
import React, {useLayoutEffect, useRef} from 'react';
import {View} from 'react-native';
import type {SpineViewProps} from '../../modules/SpineAnimationModule';
import {device} from '../libraries/device';
import {draw} from './draw';
import {loadFigure, type Figure} from './load';
import {Track} from './Track';

/** Runs one mounted view. Commands that come while its files load take effect with the first frame. */
class Player {
  skin = 'default';
  /** The animation to start with the next frame. */
  asked?: {name: string; loop: boolean};
  private isStopped = false;

  constructor(
    private readonly canvas: HTMLCanvasElement,
    private readonly props: {current: SpineViewProps},
  ) {
    const {animationName: name, loop = false} = props.current;
    if (name) this.asked = {name, loop};
    loadFigure(props.current).then(figure => this.run(figure), this.fail);
  }

  stop() {
    this.isStopped = true;
  }

  /**
   * An arrow function, because `then` calls it without `this`. After `stop` nothing is reported,
   * so an unmounted view stays silent and an error comes once.
   */
  private readonly fail = (error: unknown) => {
    if (!this.isStopped) this.props.current.onError?.({nativeEvent: {message: String(error)}});
    this.stop();
  };

  private run(figure: Figure) {
    const track = new Track(figure.skeleton, animationName =>
      this.props.current.onAnimationComplete?.({nativeEvent: {animationName}}),
    );
    let last = performance.now();
    const step = () => {
      // Also covers a view unmounted while its files were loading: `run` is still called, but
      // draws nothing.
      if (this.isStopped) return;
      const now = performance.now();
      // In the background, the animation is paused, as sounds are.
      const seconds = device.settings.appState === 'background' ? 0 : (now - last) / 1000;
      last = now;
      // Requested before the drawing, so after a failure one more frame comes and returns at the
      // check above.
      requestAnimationFrame(step);
      try {
        if (this.asked) track.setAnimation(this.asked.name, this.asked.loop);
        // Cleared before `advance`, whose completion handler may ask for the next animation;
        // cleared afterwards, that request would be lost.
        this.asked = undefined;
        track.advance(seconds);
        draw(this.canvas, figure, track.pose(), this.skin, this.props.current.padding ?? []);
      } catch (error) {
        this.fail(error);
      }
    };
    step();
  }
}

/** By the `nativeID` of their views. */
const players = new Map<string, Player>();

export const spineAnimation = {
  setAnimation(view: string, track: number, name: string, loop: boolean) {
    if (track !== 0) throw new RangeError('The player has track 0 only');
    const player = players.get(view);
    // A second request before the next frame replaces the first.
    if (player) player.asked = {name, loop};
  },
  toggleSkin(view: string, name: string) {
    const player = players.get(view);
    if (player) player.skin = name;
  },
};

const FILL = {position: 'absolute', width: '100%', height: '100%'} as const;

/** The phone's view for skeletal animations, on a canvas. */
export function SpineView(props: SpineViewProps) {
  const {nativeID, style, assetsPath, skeletonFileName, atlasFileName} = props;
  const canvas = useRef<HTMLCanvasElement>(null);
  const latest = useRef(props);
  useLayoutEffect(() => {
    latest.current = props;
  });
  // Other files need a new player, which starts from `animationName` and the default skin. A
  // changed `animationName` alone does not restart anything; `setAnimation` is the way for that.
  useLayoutEffect(() => {
    const player = new Player(canvas.current!, latest);
    players.set(nativeID, player);
    return () => {
      player.stop();
      players.delete(nativeID);
    };
  }, [nativeID, assetsPath, skeletonFileName, atlasFileName]);
  return (
    <View style={style}>
      <canvas ref={canvas} style={FILL} />
    </View>
  );
}
