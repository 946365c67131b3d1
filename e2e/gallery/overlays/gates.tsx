/*
 * Makes cases for what stands between a user and a page: parental gates, privacy consent, login
 * and volume dialogs, loading progress and a pager with swipe back. Most cases call a manager or
 * navigate, and a toast stands in for what the caller would do next. Consent, the pager and the
 * bare QR code are returned as views, so they need `close` to go away.
 */
import React, {useEffect, useRef, useState} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import type {PagerViewRef} from 'react-native-pager-view';
import {colors} from '#/common/theme';
import {H18, H30} from '#/component';
import {MainButton} from '#/component/MainButton';
import {QrCode} from '#/component/QrCode';
import {AnimatedSwipeBackPagerView, SwipeBackPagerView} from '#/component/SwipeBackPagerView';
import {ImageProgressLoadingManager} from '#/managers/ImageProgressLoadingManager';
import {PrivacyPopupManager} from '#/managers/PrivacyPopupManager';
import {ToastManager} from '#/managers/ToastManager';
import {VerifyPopupManager} from '#/managers/VerifyPopupManager';
import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';
import {openDialog, readyNavigator} from '#/utils/NavigationUtils';
import type {Cases} from './Case';

/**
 * Returns a function, so that it can be passed as a callback. To show a toast at once, call the
 * result too: `say(text)()`.
 */
const say = (contentText: string) => () => ToastManager.getInstance().show({contentText});
const passed = say('Passed');

/**
 * Renders the view that the manager owns, and asks for the popup in an effect. The effect runs
 * after the first render, when that view is already mounted.
 */
function Consent({close}: {close(): void}) {
  const manager = PrivacyPopupManager.getInstance();
  useEffect(() => {
    // Both answers end the case: the popup is dismissed, then this view is closed, then a toast
    // names the answer. The toast does not depend on this component, so it can follow the closing.
    function answer(text: string) {
      manager.dismiss();
      close();
      say(text)();
    }
    // The last two callbacks only show a toast. Opening the terms or the policy is no answer, so
    // the popup is not dismissed.
    manager.popUserPrivacyView(
      () => answer('Agreed'),
      () => answer('Disagreed'),
      say('Terms'),
      say('Policy'),
    );
  }, [manager, close]);
  return manager.getInitPopupView();
}

/**
 * The colours are also the React keys of the pages, so they have to differ from each other.
 */
const pageColours = [colors.mist, colors.yellow, colors.teal];

/**
 * Takes the pager as a prop, so that the plain and the animated one are shown with the same pages.
 */
function Pages({Pager, close}: {Pager: typeof SwipeBackPagerView; close(): void}) {
  const pager = useRef<PagerViewRef>(null);
  // Counted from 0 and updated by the pager's own event, so the button follows a swipe as well as
  // a press. On page 0 it says "On to page 2" and goes to index 1. On index 2, the last of three,
  // it says "Done" and closes.
  const [page, setPage] = useState(0);
  const isLast = page === pageColours.length - 1;
  return (
    <View style={styles.fill}>
      <Pager ref={pager} style={styles.fill} onPageSelected={({nativeEvent}) => setPage(nativeEvent.position)}>
        {pageColours.map((backgroundColor, i) => (
          <View key={backgroundColor} style={[styles.page, {backgroundColor}]}>
            <H30>Page {i + 1}</H30>
            <H18 style={styles.hint}>Drag anywhere but at the left edge</H18>
          </View>
        ))}
      </Pager>
      <MainButton
        label={isLast ? 'Done' : `On to page ${page + 2}`}
        style={styles.next}
        onPress={isLast ? close : () => pager.current?.setPage(page + 1)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  fill: {flex: 1},
  page: {flex: 1, alignItems: 'center', justifyContent: 'center'},
  white: {backgroundColor: colors.white},
  hint: {margin: 16, textAlign: 'center'},
  next: {position: 'absolute', bottom: 80, alignSelf: 'center', width: 240},
});

/** Opens a landscape screen first, and waits until the phone has turned. */
const inLandscape = (open: () => void) => () => {
  // The wait is a fixed 600 ms, not an event. The landscape screen stays beneath whatever `open`
  // shows.
  readyNavigator()?.navigate('parental-control', {isLandscape: true});
  setTimeout(open, 600);
};

const gatePopups = VerifyPopupManager.getInstance();
const progress = ImageProgressLoadingManager.getInstance();

/**
 * The `verify` route is given `isLandScape`, with a capital S, while `parental-control` is given
 * `isLandscape`.
 */
export const gates: Cases = {
  'Gate page': () => readyNavigator()?.navigate('verify', {callBack: passed}),
  'Gate page, landscape': () => readyNavigator()?.navigate('verify', {isLandScape: true, callBack: passed}),
  'Gate popup, numerals': () => gatePopups.showNumberScriptVerifyView(passed),
  'Gate popup, age': () => gatePopups.showAgeVerifyView(passed, 'gallery'),
  'Gate popup, numerals, landscape': inLandscape(() => gatePopups.showNumberScriptVerifyView(passed)),
  'Gate popup, age, landscape': inLandscape(() => gatePopups.showAgeVerifyLandscapeView(passed, 'gallery')),
  QRCode: () =>
    openDialog({
      type: 'QRCode',
      data: {text: byLang('扫码添加老师', 'Scan me'), qrCode: 'https://example.test/teacher'},
    }),
  'QRCode, empty': () => openDialog({type: 'QRCode', data: {text: '', qrCode: ''}}),
  'QrCode with a logo': close => (
    <Pressable accessibilityRole="button" style={[styles.page, styles.white]} onPress={close}>
      <QrCode value="https://example.test/share" size={160} logo={pictures.gate_badge.source} />
    </Pressable>
  ),
  LoginWall: () => openDialog({type: 'LoginWall', callback: say('On to the login')}),
  VolumeWarning: () => openDialog({type: 'VolumeWarning', callback: say('On to the test')}),
  OfficialAccount: () => openDialog({type: 'OfficialAccount'}),
  ImageProgressLoading: () => progress.show(true, 5, 200, true),
  'ImageProgressLoading, note': () => {
    // The same numbers as in the case above, but without the fourth argument, and with a note
    // added.
    progress.show(true, 5, 200);
    progress.setProgressNote(byLang('正在切换孩子', 'Switching to another child'));
  },
  PrivacyPopupManager: close => <Consent close={close} />,
  SwipeBackPagerView: close => <Pages Pager={SwipeBackPagerView} close={close} />,
  'SwipeBackPagerView, animated': close => <Pages Pager={AnimatedSwipeBackPagerView} close={close} />,
};
