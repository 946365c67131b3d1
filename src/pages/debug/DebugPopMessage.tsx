import React, {type ComponentProps} from 'react';
import {StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {colors} from '#/common/theme';
import {SummerArenaTeammateNotification} from '#/component/pop_up_views/views/SummerArenaTeammateNotification';
import {goToRegister} from '#/flows/loginRoad';
import {useLeave} from '#/hooks/useLeave';
import {BackButton} from './TestPage';

const notice: ComponentProps<typeof SummerArenaTeammateNotification>['data'] & {type: string} = {
  type: 'summer-arena-teammate-notification',
};

/** For testers: how the notice of a teammate looks. */
export function DebugPopMessage() {
  const leave = useLeave();
  const {top} = useSafeAreaInsets();
  return (
    <View style={[styles.page, {paddingTop: top}]}>
      <BackButton />
      <View style={styles.notice}>
        <SummerArenaTeammateNotification
          data={notice}
          hide={() => leave()}
          hideRootPop={() => leave()}
          jump2Login={() => leave(goToRegister)}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({page: {flex: 1, backgroundColor: colors.cloud}, notice: {flex: 1}});
