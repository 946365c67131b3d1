import type {Animation, Skeleton} from '../../content/motion/spine/format';
import {durationOf, mixPoses, poseAt, type Pose} from './pose';

/** Seconds in which a new animation takes over from the pose before it. */
const MIX = 0.15;

type Playing = {name: string; animation: Animation; duration: number; loop: boolean; time: number; from?: Pose};

/** Plays one animation of a skeleton at a time. */
export class Track {
  private playing?: Playing;

  /** `onComplete` is called at the end of an animation, for a loop after each round, and never for a replaced one. */
  constructor(
    private readonly skeleton: Skeleton,
    private readonly onComplete: (name: string) => void,
  ) {}

  setAnimation(name: string, loop: boolean) {
    const {animations} = this.skeleton;
    if (!Object.hasOwn(animations, name)) throw new Error(`The skeleton has no animation "${name}"`);
    const animation = animations[name]!;
    // An animation without a length still has to end.
    const duration = durationOf(animation) || MIX;
    this.playing = {name, animation, duration, loop, time: 0, from: this.playing && this.pose()};
  }

  advance(seconds: number) {
    const {playing} = this;
    if (!playing) return;
    const {name, duration, loop} = playing;
    const rounds = () => Math.min(Math.floor(playing.time / duration), loop ? Infinity : 1);
    const before = rounds();
    playing.time += seconds;
    if (rounds() > before) this.onComplete(name);
  }

  pose(): Pose {
    if (!this.playing) return poseAt(this.skeleton, {}, 0);
    const {animation, duration, loop, time, from} = this.playing;
    const pose = poseAt(this.skeleton, animation, loop ? time % duration : time);
    return from && time < MIX ? mixPoses(from, pose, time / MIX) : pose;
  }
}
