/*
 * Builds the three switch rows for background music, vibration and eye care. The first two read
 * their state from the store and change it by dispatching, while eye care lives in a manager
 * outside the store and is mirrored in local state.
 */
import {useState} from 'react';
import {EyeProtectionManager} from '#/managers/EyeProtectionManager';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {switchBackgroundMusic, switchVibrate} from '#/state/actions/DevicesActions';
import {toggleBGM, toggleVibrate} from '#/state/actions/GameActions';
import {useAppDispatch, useAppSelector} from '#/state/AppStore';
import {byLang} from '#/utils';
import type {RowEntry} from './views/Row';

/**
 * `index` is the position of the row: turning music off reports `toggle_mode_0` with the text
 * "false".
 */
const reportToggle = (index: number, isOn: boolean) =>
  AnalyticsModule.appClick({$element_id: `toggle_mode_${index}`, $element_content: String(isOn)});

/** Each switch takes effect at once, in the app and in its games. */
export function useSwitches(): RowEntry[] {
  const dispatch = useAppDispatch();
  const isBackgroundMusic = useAppSelector(({devices}) => devices.isBackgroundMusic);
  const isVibrate = useAppSelector(({devices}) => devices.isVibrate);
  const tint = EyeProtectionManager.getInstance();
  // The manager causes no render by itself here, so this copy is what the switch shows.
  const [isEyeProtectionOpen, setEyeProtectionOpen] = useState(tint.getOpenState());

  function onEyeprotectChange(isOn: boolean) {
    AnalyticsModule.clickEvent({eventName: 'Settings_EyeProtect', eventDetail: isOn});
    if (isOn) tint.show();
    else tint.hide();
    // Reads the state back instead of taking `isOn`, so the switch shows what the manager really
    // did.
    setEyeProtectionOpen(tint.getOpenState());
  }
  return [
    {
      label: Strings.background_music,
      isOn: isBackgroundMusic,
      // Two actions are needed: one from the game actions and one from the device actions. The row
      // reads the `devices` state.
      change(isOn) {
        reportToggle(0, isOn);
        dispatch(toggleBGM(isOn));
        dispatch(switchBackgroundMusic(isOn));
      },
    },
    {
      label: Strings.vibration,
      isOn: isVibrate,
      change(isOn) {
        reportToggle(1, isOn);
        dispatch(toggleVibrate(isOn));
        dispatch(switchVibrate(isOn));
      },
    },
    {label: byLang('护眼模式', 'Eye care'), isOn: isEyeProtectionOpen, change: onEyeprotectChange},
  ];
}
