import {NativeModules, requireNativeComponent, type ViewProps} from 'react-native';

/** A call of the engine: `fParam` is percent-encoded JSON, "" without input; `callbackIds` a JSON list of numbers. */
export type EngineCall = {fName: string; fParam: string; callbackIds?: string};
/** What the engine reports of the running game. */
export type EngineReport =
  /** The game is on the screen: its loading is over. */
  | {kind: 'loaded'}
  /** The complete new record of the running game, by chapter. */
  | {kind: 'userData'; data: Record<string, unknown>}
  /** A new entry of a game's private data. Replaces the previous one. */
  | {kind: 'privateData'; data: {gameKey: string; name: string; value: unknown}}
  /** Requests an entry of the private data. The answer, null if there is none, goes to this callback id. */
  | {kind: 'readPrivateData'; data: {gameKey: string; name: string}; callbackId: number};

export type CocosViewEvents = {CocosEvent: EngineCall; CocosGameEvent: EngineReport};

/** The game engine, and the host's launch picture. All calls must take effect in their order. */
type Spec = {
  /** The user has agreed to the privacy policy, in this run. */
  appLoadStart(): Promise<void>;
  /** The first page is about to show. */
  setLoadingPageMount(): Promise<void>;
  /** The first page has rendered: the host removes its launch picture. */
  appLoadEnd(): Promise<void>;
  /** Before each game, and when the child sees a paused one again. */
  onResume(): Promise<void>;
  /** The child doesn't see the game any more: the app is in the background, or something covers the game. */
  onPause(): Promise<void>;
  /** Size of the engine's picture in points; -1, -1 fills the view. */
  updateViewSize(width: number, height: number): Promise<void>;
  setMultipleTouchEnabled(on: boolean): Promise<void>;
  /**
   * Calls the engine's function `name` with a JSON text. While the engine starts or is paused, the host queues calls and
   * resolves at once.
   */
  callEngine(name: string, json: string): Promise<void>;
  /** Answers a call of the engine, with JSON. An id can get several answers. */
  callEngineCallback(id: number, json: string): Promise<void>;
  /** JSON that every game can read. It must be set before the next `callEngine` runs. */
  setEngineGlobal(json: string): Promise<void>;
};
export const CocosViewModule: Partial<Spec> | undefined = NativeModules.CocosViewModule;

export const updateCocosViewSize = (width: number, height: number) => CocosViewModule?.updateViewSize?.(width, height);

type CocosViewProps = ViewProps & {
  /** 1 shown, 0 hidden. */
  alpha: number;
};
/**
 * The view that the game engine renders into. The engine outlives it; of several views the last one mounted shows the
 * engine. With `pointerEvents: 'none'` in its style, touches pass through.
 */
export const CocosView = requireNativeComponent<CocosViewProps>('CocosView');
