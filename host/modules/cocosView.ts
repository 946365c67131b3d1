import {engine} from '../engine';
import {engineEvents} from '../libraries/nativeEvents';

// The engine is made at its first call, so that a start takes no longer for it.
export const cocosView = {
  ...engineEvents.counters,
  appLoadStart: async () => {},
  setLoadingPageMount: async () => {},
  appLoadEnd: async () => document.getElementById('launch')?.remove(),
  onResume: async () => engine.resume(),
  onPause: async () => engine.pause(),
  updateViewSize: async (width: number, height: number) => engine.resize(width, height),
  /** A browser makes a click of the first finger only. */
  setMultipleTouchEnabled: async () => {},
  callEngine: async (name: string, json: string) => engine.call(name, json),
  callEngineCallback: async (id: number, json: string) => engine.answer(id, json),
  setEngineGlobal: async (json: string) => engine.setGlobals(json),
};
