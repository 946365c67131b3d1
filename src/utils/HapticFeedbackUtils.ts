import haptics, {type HapticOptions} from 'react-native-haptic-feedback';
import {platform} from '../../common/platform';
import {HapticFeedbackTypes} from '#/data/Enumerations';
import {store} from '#/state/DataStore';

export {HapticFeedbackTypes};

/** No plain vibration where haptics are missing, and none at all if the system settings forbid it. */
const GENTLE: HapticOptions = {enableVibrateFallback: false, ignoreAndroidSystemSettings: false};

const vibrateEventsMap: Record<string, HapticFeedbackTypes> = {};

/** Vibrates only if the user has vibration switched on. */
export const HapticFeedbackUtils = {
  trigger(kind: HapticFeedbackTypes, options = GENTLE) {
    if (!store.getState().devices.isVibrate) return;
    // The library uses another name for this type.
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
