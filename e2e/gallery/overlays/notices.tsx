/*
 * Makes cases for notices: network, storage, settings, questionnaires and leaving a page. Most are
 * shown by the shared popup manager, with toasts as the actions of their buttons. `LeavePop` is
 * rendered directly, so its cases return it as a view.
 */
import React from 'react';
import {GLOBAL} from '#/common/Global';
import {scaleSize_portrait} from '#/common/ScreenUtils';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import {showLowSpacePopup} from '#/managers/RootPopUpManager/gamePopups';
import {ToastManager} from '#/managers/ToastManager';
import {LeavePop} from '#/pages/grade/views/LeavePop';
import {Strings} from '#/resource/Strings';
import {byLang} from '#/utils';
import type {Cases} from './Case';

const queue = () => RootPopUpManager.getInstance();
/** Replaces the action of the popup's caller by a toast. */
const say = (contentText: string) => () => ToastManager.getInstance().show({contentText});
/**
 * Makes buttons that report themselves: `named('A', 'B')` gives two buttons, and a press on the
 * first shows the toast "A".
 */
const named = (...names: string[]) => names.map(name => ({name, action: say(name)}));

/**
 * `showLowSpacePopup` is itself the case, so it is called with `close` as its argument. The long
 * popup repeats one sentence 40 times to see how much text it can hold.
 */
export const notices: Cases = {
  ChapterTest: () => queue().showChapterTestPop(say('callback')),
  ContentIsMaking: () => queue().showContentIsMaking({gradeIndex: 3}),
  DemoCourse: () => queue().showDemoCourse(),
  Shipping: () => queue().showShipping(),
  DressRegister: () => queue().showDressRegister(),
  NotificationSetting: () => queue().showNotificationSetting(),
  NetworkSetting: () => queue().showNetworkSetting(),
  // A route and not a popup, so it goes through the navigator.
  NetworkTips: () => GLOBAL.navigator.navigate('NetworkTips'),
  TxServiceAttention: () => queue().showTxServiceAttention(),
  NetworkError: () => queue().showNetworkError(say('retry'), say('goBack')),
  'CommonPop, low storage': showLowSpacePopup,
  'CommonPop, long with three buttons': () =>
    queue().showCommonPop({content: `${Strings.finish_all_skils} `.repeat(40), buttons: named('A', 'B', 'C')}),
  // The time is taken on opening, not when the module loads.
  Questionnaire: () => queue().showQuestionnaire(7101, Date.now()),
  ParticipateQsnnaire: () => queue().showParticipateQsnnaire(7101, 211),
  RestorePop: () =>
    queue().showRestorePop({
      content: byLang(
        '上次的练习还没有做完\n要接着做吗？',
        'You did not finish last time.\nCarry on where you stopped?',
      ),
      buttons: named('first', 'second'),
    }),
  // Cancel and confirm both just close the view, as there is no page to leave.
  LeavePop: close => <LeavePop cancel={close} confirm={close} />,
  'LeavePop, two lines': close => (
    <LeavePop
      title={Strings.begin_test}
      content2={Strings.finish_all_skils}
      style={{height: 'auto'}}
      confirmStyle={{marginBottom: scaleSize_portrait(35)}}
      cancel={close}
      confirm={close}
    />
  ),
};
