import {choice, group} from './controls';
import type {Device} from './Device';

/** Conditions for an update of the installed app on Android. */
export const updateControls = (device: Device) =>
  group(
    'Android version and downloads',
    choice(
      'System version',
      {10: '10', 12: '12', 13: '13', 14: '14', '8.1.0': '8.1.0'},
      () => device.settings.systemVersion,
      systemVersion => device.set({systemVersion}),
    ),
    choice(
      'Access to public files on Android 10',
      {requested: 'Legacy storage', missing: 'Scoped storage'},
      () => device.settings.legacyStorage,
      legacyStorage => device.set({legacyStorage}),
    ),
    choice(
      'System downloads',
      {normal: 'Fine', slow: 'Slow', breaking: 'Break', sizeless: 'Sizeless'},
      () => device.settings.downloads,
      downloads => device.set({downloads}),
    ),
  );
