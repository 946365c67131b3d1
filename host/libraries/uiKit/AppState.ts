import {device} from '../device';
import type {Settings} from '../../page/Device';

type State = Settings['appState'];

export const AppState = {
  get currentState() {
    return device.settings.appState;
  },
  addEventListener(type: 'change' | 'memoryWarning' | 'focus' | 'blur', listener: (state: State) => void) {
    if (type === 'memoryWarning') return {remove: device.onMemoryWarning(() => listener(device.settings.appState))};
    if (type !== 'change') return {remove() {}};
    let known = device.settings.appState;
    const remove = device.watch(() => {
      const {appState} = device.settings;
      if (appState === known) return;
      known = appState;
      listener(appState);
    });
    return {remove};
  },
};
