import {NativeUtilsModule} from '../../modules/NativeUtilsModule';
import {ThinkingDataModule, type AnalyticsEvent} from '../../modules/ThinkingDataModule';
import {askPhone} from '../askPhone';
import {platform} from '../platform';

/**
 * Reports clicks. On Android they are held until the analytics service runs, which may itself wait for this consent.
 */
export function createClickTracker() {
  let isReady = false;
  let held: AnalyticsEvent[] = [];

  return async (name: string) => {
    const event = {eventName: '_WebClick', properties: {_element_name: name, '#element_type': 'click'}};
    const time = Date.now();
    if (platform.name === 'android' && !isReady) {
      isReady = (await askPhone(() => NativeUtilsModule?.isTDAnalyticsSDKInitialized?.())) ?? true;
      if (!isReady) {
        held = [{...event, time, timeZone: Intl.DateTimeFormat().resolvedOptions().timeZone}, ...held];
        return;
      }
    }
    const due = [...held, event];
    held = [];
    for (const one of due) await askPhone(() => ThinkingDataModule?.track?.(one));
  };
}
