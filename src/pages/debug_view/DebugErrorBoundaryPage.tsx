import React from 'react';
import {StyleSheet} from 'react-native';
import {scaleSize_portrait as unit, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H16} from '#/component';
import {TouchableScaleGesture} from '#/component/TouchableScaleGesture';
import {NavigatorManager} from '#/managers/NavigatorManager';
import {StoreManager} from '#/managers/StoreManager';
import {PageRoot} from '#/pages/PageRoot';
import {changeGradeIndex, changeGradeSemId} from '#/state/actions/UserActions';
import {byLang} from '#/utils';

/** A grade of which some pages have no data. */
function breakState() {
  const store = StoreManager.getInstance();
  store.dispatch(changeGradeIndex(4));
  store.dispatch(changeGradeSemId('51_1'));
}

/** Tries what the app does with a wrong state, and with a page that fails. */
export function DebugErrorBoundaryPage() {
  const styles = useStyleSheet(makeStyles);
  const button = (label: string, onPress: () => void) => (
    <TouchableScaleGesture style={styles.button} onPress={onPress}>
      <H16>{label}</H16>
    </TouchableScaleGesture>
  );
  return (
    <PageRoot style={styles.page}>
      {button(byLang('特意改坏state报错', 'Break the state'), breakState)}
      {button(byLang('跳转到一个报错的Page', 'Open a page that fails'), () =>
        NavigatorManager.getInstance().navigate({name: 'error-view'}),
      )}
    </PageRoot>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    page: {gap: unit(10), backgroundColor: colors.white},
    button: {width: '100%', alignItems: 'center', paddingVertical: unit(14), backgroundColor: colors.cloud},
  });
