// The screen: the tree into which React Native's renderer mounts, with the layout and the events of its views.
import type {Clock} from './clock';
import type {Fiber} from './components';
import {layOut, textOf, type Box, type Point, type Size} from './layout';

export type Props = Record<string, unknown>;
export type View = {tag: number; name: string; props: Props; handle: Fiber; children: View[]};
type EventHandler = (handle: unknown, type: string, payload: object) => void;
export type Fire = (view: View, type: string, payload?: object) => void;

const [DEFAULT, DISCRETE, CONTINUOUS, IDLE] = [32, 2, 8, 268_435_456];
const nowhere: Box = {x: 0, y: 0, left: 0, top: 0, width: 0, height: 0};

export type ScreenOptions = {
  clock: Clock;
  window: Size;
  /** Called with all props of a new view, later with the changed ones. `given`: what the app has given a new view. */
  onProps(name: string, props: Props, handle: Fiber, given?: Props): void;
  /** Called when a view has been added to the screen. */
  onMount(view: View, fire: Fire): void;
  /** Converts a value to one of the app's runtime. */
  adopt<T>(value: T): T;
};

export class Screen {
  roots: View[] = [];
  /** React copies a view that it changes; the tag stays. */
  #current = new Map<number, View>();
  #places: ReadonlyMap<number, Box> = new Map();
  #scrolled = new Map<number, Point>();
  #dispatch: EventHandler = () => {};
  #priority = DEFAULT;
  #isDue = false;

  /** `nativeFabricUIManager`, which React's renderer calls. */
  readonly manager;

  constructor(private readonly options: ScreenOptions) {
    this.manager = this.#makeManager();
  }

  /** Where a view is shown. */
  readonly box = (view: View) => {
    if (this.#isDue) this.#mount();
    return this.#places.get(view.tag) ?? nowhere;
  };

  /** Sends the event of a native view. */
  readonly fire: Fire = (view, type, payload = {}) => {
    const {clock, adopt} = this.options;
    clock.post(() => {
      const {handle, tag} = this.#current.get(view.tag) ?? view;
      this.#priority = /^top(Touch|Click)/.test(type) ? DISCRETE : DEFAULT;
      this.#dispatch(handle, type, adopt({...payload, target: tag}));
      this.#priority = DEFAULT;
    });
  };

  *views(roots = this.roots): Generator<View> {
    for (const view of roots) {
      yield view;
      yield* this.views(view.children);
    }
  }
  /** What a person could read, for a report. */
  texts() {
    return [...this.views()].filter(({name}) => name === 'RCTText').map(textOf);
  }

  /** Moves the contents of a scroll view, as far as they go. */
  scrollTo(view: View, x: number, y: number) {
    const {width, height} = this.box(view);
    const [content] = (this.#current.get(view.tag) ?? view).children;
    const inner = content ? this.box(content) : {width, height};
    const within = (offset: number, most: number) => Math.max(0, Math.min(offset, most));
    const contentOffset = {x: within(x, inner.width - width), y: within(y, inner.height - height)};
    this.#scrolled.set(view.tag, contentOffset);
    this.#schedule();
    const event = {
      contentOffset,
      contentSize: {width: inner.width, height: inner.height},
      layoutMeasurement: {width, height},
      contentInset: {top: 0, left: 0, bottom: 0, right: 0},
      zoomScale: 1,
    };
    for (const type of ['topScroll', 'topMomentumScrollEnd']) this.fire(view, type, event);
  }

  /** Shows another page of a pager. */
  turnTo(view: View, position: number) {
    this.#scrolled.set(view.tag, {x: position * this.box(view).width, y: 0});
    this.#schedule();
    this.fire(view, 'topPageScroll', {position, offset: 0});
    this.fire(view, 'topPageSelected', {position});
    this.fire(view, 'topPageScrollStateChanged', {pageScrollState: 'idle'});
  }

  /** With the next frame, or when something is measured before. */
  #schedule() {
    if (!this.#isDue) this.options.clock.addTimer(() => this.#isDue && this.#mount(), 16);
    this.#isDue = true;
  }
  #mount() {
    const {window, onMount} = this.options;
    this.#isDue = false;
    const before = {places: this.#places, current: this.#current};
    this.#places = layOut(this.roots, window, this.#scrolled);
    this.#current = new Map([...this.views()].map(view => [view.tag, view]));
    for (const view of this.#current.values()) {
      const {x, y, width, height} = this.box(view);
      const old = before.places.get(view.tag);
      if (view.props.onLayout && !(old?.x === x && old.y === y && old.width === width && old.height === height)) {
        this.fire(view, 'topLayout', {layout: {x, y, width, height}});
      }
      if (!before.current.has(view.tag)) onMount(view, this.fire);
    }
  }

  #makeManager() {
    const {options} = this;
    const change = (view: View, props: Props | null, children: View[]): View => {
      if (props) options.onProps(view.name, props, view.handle);
      return {...view, props: props ? {...view.props, ...props} : view.props, children};
    };
    const measure = this.box;
    return {
      createNode: (tag: number, name: string, _root: number, props: Props | null, handle: Fiber): View => {
        options.onProps(name, props ?? {}, handle, handle.pendingProps);
        return {tag, name, props: {...props}, handle, children: []};
      },
      cloneNode: (view: View) => change(view, null, [...view.children]),
      cloneNodeWithNewChildren: (view: View, children: View[] = []) => change(view, null, [...children]),
      cloneNodeWithNewProps: (view: View, props: Props) => change(view, props, [...view.children]),
      cloneNodeWithNewChildrenAndProps: (view: View, first: View[] | Props, second?: Props) =>
        Array.isArray(first) ? change(view, second ?? null, [...first]) : change(view, first, []),
      appendChild(parent: View, child: View) {
        parent.children.push(child);
        return parent;
      },
      createChildSet: (): View[] => [],
      appendChildToSet: (set: View[], child: View) => void set.push(child),
      completeRoot: (_root: number, set: View[]) => {
        this.roots = set;
        this.#schedule();
      },
      registerEventHandler: (handler: EventHandler) => void (this.#dispatch = handler),
      setIsJSResponder() {},
      findNodeAtPoint: (view: View, _x: number, _y: number, done: (handle: unknown) => void) => done(view.handle),
      dispatchCommand: (view: View, command: string, input: unknown[]) => {
        if (command === 'scrollTo') this.scrollTo(view, Number(input[0]), Number(input[1]));
        if (command === 'scrollToEnd') this.scrollTo(view, Infinity, Infinity);
        if (command.startsWith('setPage')) this.turnTo(view, Number(input[0]));
      },
      setNativeProps: (view: View, props: Props) => options.onProps(view.name, props, view.handle),
      measure(view: View, done: (...box: number[]) => void) {
        const {x, y, width, height, left, top} = measure(view);
        done(x, y, width, height, left, top);
      },
      measureInWindow(view: View, done: (...box: number[]) => void) {
        const {width, height, left, top} = measure(view);
        done(left, top, width, height);
      },
      measureLayout(view: View, relative: View, _failed: () => void, done: (...box: number[]) => void) {
        const [inner, outer] = [measure(view), measure(relative)];
        done(inner.left - outer.left, inner.top - outer.top, inner.width, inner.height);
      },
      getBoundingClientRect(view: View) {
        const {left, top, width, height} = measure(view);
        return options.adopt([left, top, width, height]);
      },
      sendAccessibilityEvent() {},
      configureNextLayoutAnimation() {},
      compareDocumentPosition: () => 0,
      findShadowNodeByTag_DEPRECATED: (tag: number) => this.#current.get(tag) ?? null,
      unstable_getCurrentEventPriority: () => this.#priority,
      unstable_DefaultEventPriority: DEFAULT,
      unstable_DiscreteEventPriority: DISCRETE,
      unstable_ContinuousEventPriority: CONTINUOUS,
      unstable_IdleEventPriority: IDLE,
    };
  }
}
