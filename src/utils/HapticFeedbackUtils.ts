import haptics, {type HapticOptions} from 'react-native-haptic-feedback';
import {platform} from '../../common/platform';
import {HapticFeedbackTypes} from '#/data/Enumerations';
import {store} from '#/state/DataStore';

export {HapticFeedbackTypes};

/** No plain vibration in place of a fine one, and none at all where the system's setting forbids it. */
const GENTLE: HapticOptions = {enableVibrateFallback: false, ignoreAndroidSystemSettings: false};

const vibrateEventsMap: Record<string, HapticFeedbackTypes> = {};

/** Vibration, for people who have it switched on. */
export const HapticFeedbackUtils = {
  trigger(kind: HapticFeedbackTypes, options = GENTLE) {
    if (!store.getState().devices.isVibrate) return;
    // The library has a name of its own for this one.
    haptics.trigger(kind === 'impactSoft' ? 'soft' : kind, options);
  },

  triggerOnPlatform(ios?: HapticFeedbackTypes, android?: HapticFeedbackTypes, options?: HapticOptions) {
    const kind = {ios, android, harmony: undefined}[platform.name];
    if (kind) HapticFeedbackUtils.trigger(kind, options);
  },

  registerVibrateEvents(events: Record<string, HapticFeedbackTypes>) {
    Object.assign(vibrateEventsMap, events);
  },

  unregisterVibrateEvents(names: readonly string[] = []) {
    for (const name of names) delete vibrateEventsMap[name];
  },

  triggerEvent(name?: string) {
    const kind = name && vibrateEventsMap[name];
    if (kind) HapticFeedbackUtils.trigger(kind);
  },
};
