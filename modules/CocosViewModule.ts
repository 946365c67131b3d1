import {NativeModules} from 'react-native';

/** The game engine, and the host's launch picture. What the engine asks of the app comes as `DeviceEvent.CocosEvent`. */
type Spec = {
  appLoadStart(): Promise<void>;
  setLoadingPageMount(): Promise<void>;
  /** The first page has rendered: the host removes its launch picture. */
  appLoadEnd(): Promise<void>;
  onResume(): Promise<void>;
  onPause(): Promise<void>;
  /** In points; -1, -1 for the whole screen. */
  updateViewSize(width: number, height: number): Promise<void>;
  setMultipleTouchEnabled(on: boolean): Promise<void>;
  /** Runs a function of the engine by its name. All JSON text. */
  callEngine(name: string, json: string): Promise<void>;
  /** Answers a call of the engine; one id can get several answers. */
  callEngineCallback(id: number, json: string): Promise<void>;
  /** What every game can read; in place before the next call. */
  setEngineGlobal(json: string): Promise<void>;
};
export const CocosViewModule: Partial<Spec> | undefined = NativeModules.CocosViewModule;

export const updateCocosViewSize = (width: number, height: number) => CocosViewModule?.updateViewSize?.(width, height);
