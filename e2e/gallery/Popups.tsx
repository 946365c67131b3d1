/*
 * Offers a button for each overlay and each view that takes the place of a screen's content. The
 * two kinds work differently: an entry of `raise` calls a singleton manager and leaves the buttons
 * where they are, while an entry of `pages` is an element that Popups stores in state and shows
 * instead of them. Both end up in one map from caption to handler.
 */
import React, {useState, type ReactNode} from 'react';
import {Pressable, StyleSheet, Text, View} from 'react-native';
import {NetworkStatus} from '@apollo/client';
import {mapValues} from 'es-toolkit';
import {colors} from '#/common/theme';
import {ListEmptyComponent} from '#/component/ListEmptyComponent';
import {Loading} from '#/component/Loading';
import {NetworkRequestWrapper} from '#/component/NetworkRequestWrapper';
import {ErrorView} from '#/component/NetworkRequestWrapper/views/ErrorView';
import {OverFullScreen} from '#/component/OverFullScreen';
import {ToastManager} from '#/managers/ToastManager';
import {WarnPopupManager} from '#/managers/WarnPopupManager';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';

const toast = ToastManager.getInstance();
const warning = WarnPopupManager.getInstance();
/**
 * Fills the handlers that the popups and views ask for; pressing their buttons has no effect of
 * its own here.
 */
const nothing = () => {};
/**
 * Holds the wrapper in one network status for good, with no request behind it, so a waiting or
 * failed screen doesn't pass on to the next state.
 */
const wrapper = (networkStatus: NetworkStatus) => (
  <NetworkRequestWrapper networkStatus={networkStatus} refetch={nothing} navHeaderText="Report" />
);

/**
 * Wrapped in functions so that nothing pops up until its button is pressed. The toasts get a delay
 * of 5000 to leave time to look at them.
 */
const raise: Record<string, () => void> = {
  Toast: () => toast.show({contentText: Strings.toast_check_network, delay: 5000}),
  'Toast with faces': () =>
    toast.show({
      contentText: Strings.loading_net_slow,
      headerImg: Images.GENERAL.RABBIT,
      rightImg: Images.COMPONENT.RABBIT_LIKE_VERY,
      delay: 5000,
    }),
  'Waiting toast': () =>
    toast.show({contentText: `${Strings.toast_loading}...`, isLoadingText: true, bgVisible: true, delay: 5000}),
  'Network warning': () => warning.popupNetworkBack(Strings.warn_exit, nothing),
  'Network question': () => warning.popupNetworkRetry(Strings.warn_back, nothing, Strings.warn_retry, nothing),
  'Consent question': () => warning.popupPrivacyRevoke(nothing),
};
const pages: Record<string, ReactNode> = {
  Waiting: <Loading />,
  'Waiting screen': wrapper(NetworkStatus.loading),
  'Failed screen': wrapper(NetworkStatus.error),
  'Failed night screen': (
    <ErrorView refetch={nothing} style={{flex: 1, paddingTop: 120, backgroundColor: colors.night}} />
  ),
  'Empty list': <ListEmptyComponent />,
};

/** Overlays, and views that replace a screen's content, each with a button to show it. */
export function Popups() {
  // Undefined at first, which `??` turns into the list of buttons. No handler here sets it back,
  // so once a page is chosen the list is gone until Popups mounts anew. OverFullScreen stands
  // outside that choice and stays mounted either way.
  const [page, setPage] = useState<ReactNode>();
  // Gives both kinds the same shape, a function without arguments. A caption used in both records
  // would keep the page alone, as the later spread wins.
  const buttons = {...raise, ...mapValues(pages, view => () => setPage(view))};
  return (
    <View style={styles.page}>
      {page ?? (
        <View style={styles.buttons}>
          {Object.entries(buttons).map(([name, onPress]) => (
            <Pressable key={name} accessibilityRole="button" onPress={onPress} style={styles.button}>
              <Text>{name}</Text>
            </Pressable>
          ))}
        </View>
      )}
      <OverFullScreen />
    </View>
  );
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: colors.paper},
  buttons: {flex: 1, justifyContent: 'center', alignItems: 'center', gap: 12},
  button: {paddingHorizontal: 24, paddingVertical: 10, borderRadius: 20, backgroundColor: colors.yellow},
});
