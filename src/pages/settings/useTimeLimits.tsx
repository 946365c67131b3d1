/*
 * Offers two daily limits, one for the app and one for its games, as rows that open the same
 * picker. `open` names the limit being picked and thereby chooses the texts, the first option and
 * the setter from the `limits` table. A confirmed index goes to `onLimitTimeSelected`, which
 * reports it and applies it only if it differs from the stored limit.
 */
import React, {useState} from 'react';
import {TIME_LIMIT_OPTIONS} from '#/common/Constants';
import type {DurationItem} from '#/data/types/account';
import {ParentTerminalManager} from '#/managers/ParentTerminalManager';
import {TimeLimitManager} from '#/managers/TimeLimitManager';
import {renewGameTime} from '#/managers/TimeLimitManager/gameTime';
import {toast} from '#/managers/ToastManager';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {useAppSelector} from '#/state/AppStore';
import {store} from '#/state/DataStore';
import {byLang} from '#/utils';
import {logFailure} from '#/utils/logFailure';
import {PickerCard} from './views/PickerCard';
import type {RowEntry} from './views/Row';

type Option = (typeof TIME_LIMIT_OPTIONS)[number];
type LimitName = 'limitDurationItem' | 'gameLimitDurationItem';

/**
 * Takes the app's minutes first and the games' second. Nobody waits for the upload, so it holds up
 * neither the countdown nor the picker.
 */
const upload = (...minutes: Parameters<ParentTerminalManager['uploadUserConfig']>) =>
  void logFailure('The upload of a limit', () => ParentTerminalManager.getInstance().uploadUserConfig(...minutes));

/**
 * The keys are also the names of the fields in the `devices` state. The texts are functions, so
 * they are read when needed and not once at load.
 */
const limits = {
  limitDurationItem: {
    title: () => Strings.time_control_protection,
    text: () => Strings.time_control_protection_description,
    reportedTitle: () => Strings.time_control_protection,
    click: 'Settings_TimeLimit',
    set(option: Option) {
      // An option without a value is sent as -1, while null fills the place of the limit that was
      // not touched.
      upload(option.value ?? -1, null);
      TimeLimitManager.getInstance().resetAndStartCountdownAppLeftTime(option);
    },
  },
  gameLimitDurationItem: {
    title: () => byLang('游戏时间控制', 'Game time'),
    text: () =>
      byLang(
        '设置拓展游戏、挑战场、pk对战的每天使用时长',
        'How long games, tournaments and duels can be played each day',
      ),
    // The same text in every language, unlike the title on the screen.
    reportedTitle: () => '游戏时间控制',
    click: 'Settings_Game_TimeLimit',
    set({value}: Option) {
      upload(null, value ?? -1);
      renewGameTime();
    },
  },
};

/** Without a limit, or with one that the app does not offer, the first option. */
const indexOf = (item: DurationItem | undefined) =>
  Math.max(
    TIME_LIMIT_OPTIONS.findIndex(({value}) => value === item?.value),
    0,
  );

/** The daily limits for the app and for its games. */
export function useTimeLimits() {
  const devices = useAppSelector(state => state.devices);
  const [open, setOpen] = useState<LimitName>();

  // `index` must come from `TIME_LIMIT_OPTIONS`, whose order the picker shares.
  function onLimitTimeSelected(name: LimitName, index: number) {
    const option = TIME_LIMIT_OPTIONS[index]!;
    const {reportedTitle, set} = limits[name];
    const eventDetail = `${reportedTitle()}:${option.value ?? -1}`;
    AnalyticsModule.clickEvent({eventName: 'Settings_Timelimit_Select', eventDetail});
    // Reads the store at the moment of the choice. Picking the stored value again is still
    // reported, but starts no upload and no new countdown. With nothing stored, even the first
    // option is applied.
    const stored = store.getState().devices[name];
    if (!stored || stored.value !== option.value) set(option);
  }
  const row = (name: LimitName): RowEntry => {
    const {title, text, click} = limits[name];
    return {
      label: title(),
      note: Strings[TIME_LIMIT_OPTIONS[indexOf(devices[name])]!.label],
      icon: {
        name: 'question',
        label: byLang('说明', 'Explain'),
        press: () => toast(text(), 3000),
      },
      press() {
        AnalyticsModule.click(click);
        setOpen(name);
      },
    };
  };
  // The picker closes before it confirms, yet `confirm` still has the right name, because it keeps
  // the `open` of the render that made it.
  return {
    rows: [row('limitDurationItem'), row('gameLimitDurationItem')],
    dialog: open && (
      <PickerCard
        title={limits[open].title()}
        text={limits[open].text()}
        options={TIME_LIMIT_OPTIONS.map(({label}) => Strings[label])}
        first={indexOf(devices[open])}
        close={() => setOpen(undefined)}
        confirm={index => onLimitTimeSelected(open, index)}
      />
    ),
  };
}
