import {NativeUtilsModule} from '../../modules/NativeUtilsModule';
import {ThinkingDataModule, type AnalyticsEvent} from '../../modules/ThinkingDataModule';
import {askPhone} from '../askPhone';
import {platform} from '../platform';

/** On Android clicks are held until the analytics service runs; it may wait for the very consent that is asked for. */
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
