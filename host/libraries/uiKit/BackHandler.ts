import {device} from '../device';

type Handler = () => boolean | null | undefined;
let handlers: {handle: Handler}[] = [];

export const BackHandler = {
  addEventListener(_type: 'hardwareBackPress', handle: Handler) {
    const entry = {handle};
    handlers.push(entry);
    return {
      remove() {
        handlers = handlers.filter(other => other !== entry);
      },
    };
  },
  /** React Native does nothing here on iOS. From version 12 on, Android keeps the app in the background. */
  exitApp() {
    const {platform, systemVersion} = device.settings;
    if (platform === 'ios') return;
    if (platform === 'android' && parseInt(systemVersion, 10) >= 12) device.sleep();
    else device.exit();
  },
};

// Calls the newest handler first, until one returns true.
window.addEventListener('hardwareBackPress', event => {
  if (handlers.toReversed().some(({handle}) => handle())) event.preventDefault();
});
