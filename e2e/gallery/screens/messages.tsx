/*
 * Fills the message center with prepared messages and unread counts, then opens it as a page or
 * returns its tablet view as an element. Everything goes through the single message manager, so
 * its messages and counts must be set before the page appears. The service account page is made in
 * the same way: its requests are replaced first, then its code and picture are set.
 */
import React from 'react';
import {View} from 'react-native';
import {isPlainObject} from 'es-toolkit';
import {encodeQR} from 'qr';
import {scaleSize_landscape_2x} from '#/common/ScreenUtils';
import {PushMessageType} from '#/data/DataType';
import {ApolloManager} from '#/managers/ApolloManager';
import {BindOfficialAccountManager} from '#/managers/BindOfficialAccountManager';
import {PushMessageManager, type UnreadCounts} from '#/managers/PushMessageManager';
import {MyMessagePage_landscape} from '#/pages/my_message';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {byLang} from '#/utils';
import {readyNavigator} from '#/utils/NavigationUtils';
import {messageSets, type MessageSet} from '../../../content/data/offers/messages';
import type {Cases} from '../overlays/Case';
import {press} from '../press';

const {WELFARE, DOCTOR, SYSTEM} = PushMessageType;
const HOUR = 3_600_000;

function keep(set: MessageSet, counts: UnreadCounts) {
  const manager = PushMessageManager.getInstance();
  // The manager drops entries that are no records.
  const records = messageSets[set](byLang('zh', 'en')).filter(isPlainObject);
  // Ages become times at the moment of opening: 3 hours mean now minus 10,800,000 ms. A push_time
  // of the message itself wins, as it is spread later. With days given, 5 makes is_activity true
  // and 0 makes it false; without days the field is not touched.
  manager.pushMessages = records.map(({hours, days, ...message}) => ({
    push_time: Date.now() - hours * HOUR,
    ...message,
    ...(days !== undefined && {is_activity: days > 0}),
  }));
  void manager.setUnreadMsgCountData(counts);
}
function openCenter(set: MessageSet, counts: UnreadCounts) {
  keep(set, counts);
  readyNavigator()?.navigate('MyMessage');
}

function openUnloaded() {
  const manager = PushMessageManager.getInstance();
  manager.pushMessages = undefined;
  // This replacement stores nothing, so a call of it cannot fill the list that was just emptied.
  manager.initRequests = async () => {};
  void manager.setUnreadMsgCountData({[WELFARE]: 3, [SYSTEM]: 12});
  readyNavigator()?.navigate('MyMessage');
}

/** The messages as part of the "Me" page on tablets. */
function showPane() {
  // The messages are set while the case runs, before React renders the returned element.
  keep('usual', {[DOCTOR]: 2, [SYSTEM]: 12});
  return (
    <View style={{flex: 1, marginLeft: scaleSize_landscape_2x(145)}}>
      <MyMessagePage_landscape />
    </View>
  );
}

/** Presses the picture of the week's plan. */
function openPicture() {
  openCenter('usual', {});
  // Works with the usual set, as the button belongs to one of its messages.
  void press(byLang('查看图片', 'Look at the picture'), 2500);
}

/**
 * The SVG text must be escaped, because a bare # would end the data of the URL.
 */
const qrPicture = (text: string) => ({
  qr_code_url: `data:image/svg+xml,${encodeURIComponent(encodeQR(text, 'svg'))}`,
});

function openServicePage(code: string) {
  const manager = BindOfficialAccountManager.getInstance();
  // Neither this check nor the request below brings a code or picture of its own, so the values
  // set here stay.
  manager.checkBindCode = () => {};
  manager.bindCode = code;
  ApolloManager.getInstance().bindOffiaccountQrCode = async () => ({});
  // Without a code the picture is undefined, which also removes one left by an earlier case.
  store.dispatch(updateUser({bindOffiaccountQrCode: code ? qrPicture(code) : undefined}));
  readyNavigator()?.navigate('TxServiceAttention');
}

export const messageScreens: Cases = {
  'Messages, offers': () => openCenter('usual', {[WELFARE]: 3, [DOCTOR]: 3, [SYSTEM]: 12}),
  'Messages, study tips': () => openCenter('usual', {[DOCTOR]: 2, [SYSTEM]: 120}),
  'Messages, system': () => openCenter('usual', {[SYSTEM]: 2}),
  'Messages, misshapen': () => openCenter('misshapen', {}),
  'Messages, none': () => openCenter('none', {}),
  'Messages, not loaded': openUnloaded,
  'Messages, picture': openPicture,
  'Messages, HD pane': showPane,
  'Service account': () => openServicePage('TB10024518'),
  'Service account, no code yet': () => openServicePage(''),
};
