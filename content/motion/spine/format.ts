// The part of Spine's JSON that the content build writes and the browser host plays: bones, slots, skins of plain
// pictures, and keyed animations. y points up, angles are degrees anticlockwise, times are seconds.

export type Placement = {x?: number; y?: number; rotation?: number; scaleX?: number; scaleY?: number};
/** Listed after its parent. */
type BoneData = Placement & {name: string; parent?: string};
/** Listed from rear to front. Without an attachment it is empty until an animation fills it. */
type SlotData = {name: string; bone: string; attachment?: string};
/** A picture, placed by its middle. `path` names its atlas region; by default the attachment's own name does. */
type Attachment = Placement & {width: number; height: number; path?: string};
/** Attachments by slot and name. What a skin lacks comes from the skin "default". */
export type Skin = {name: string; attachments: Record<string, Record<string, Attachment>>};

/** `curve`, `c2`, `c3`, `c4`: the cubic Bézier easing towards the next key. Linear without them. */
export type Key = {time?: number; curve?: number | 'stepped'; c2?: number; c3?: number; c4?: number};
/** Relative to the bone's own placement. A rotation takes the shorter way to the next key. */
type BoneTimelines = {
  rotate?: (Key & {angle?: number})[];
  translate?: (Key & {x?: number; y?: number})[];
  scale?: (Key & {x?: number; y?: number})[];
};
type SlotTimelines = {
  attachment?: (Key & {name: string | null})[];
  /** "rrggbbaa"; the player uses the alpha only. */
  color?: (Key & {color: string})[];
};
export type Animation = {bones?: Record<string, BoneTimelines>; slots?: Record<string, SlotTimelines>};

export type Skeleton = {
  /** The box that is fitted into the view, by its lower left corner. */
  skeleton: {spine?: string; x?: number; y?: number; width: number; height: number};
  bones: BoneData[];
  slots: SlotData[];
  skins: Skin[];
  animations: Record<string, Animation>;
};
