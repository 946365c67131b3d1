import React from 'react';
import {ScrollView, StyleSheet} from 'react-native';
import {NetworkStatus} from '@apollo/client';
import {scaleSize, useHdMode, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {BottomTabBarSub} from '#/component/BottomTabBarSub';
import {BOARD_BLUE} from '#/component/ChallengeViews/look';
import {ListEmptyComponent} from '#/component/ListEmptyComponent';
import {Loading} from '#/component/Loading';
import {NavHeader} from '#/component/NavHeader';
import {ErrorView} from '#/component/NetworkRequestWrapper/views/ErrorView';
import {useRequest} from '#/hooks/useRequest';
import {PageRoot} from '#/pages/PageRoot';
import {Strings} from '#/resource/Strings';
import {isWaiting} from '#/utils/isWaiting';
import {RecordRow} from './RecordRow';
import {loadRecords} from './records';

/** The tournaments that the kid took part in, each with its prize. */
export function ChallengeRecords() {
  const isHd = useHdMode();
  const styles = useStyleSheet(makeStyles);
  const {data: records, networkStatus, refetch} = useRequest(loadRecords, []);
  return (
    <PageRoot
      style={{backgroundColor: isHd ? BOARD_BLUE : colors.paper}}
      titleBar={
        <NavHeader
          docFlow
          title={Strings.challenge_records}
          tintColor={isHd ? 'white' : 'black'}
          bgColor={isHd ? BOARD_BLUE : undefined}
        />
      }
    >
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.rows}>
        {records?.length === 0 && (
          <ListEmptyComponent
            title={Strings.thereIsNoRecordYet}
            titleStyle={{color: isHd ? '#fff' : 'rgba(125, 129, 140, 0.4)'}}
          />
        )}
        {networkStatus === NetworkStatus.error && (
          <ErrorView tintStyle={isHd ? 'white' : 'black'} refetch={() => void refetch()} style={styles.failure} />
        )}
        {records?.map(record => (
          <RecordRow key={record.id} record={record} />
        ))}
        <BottomTabBarSub />
      </ScrollView>
      {isWaiting(networkStatus) && <Loading pointerEvents="none" />}
    </PageRoot>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    rows: {alignItems: 'center', gap: scaleSize(10, 20), paddingTop: scaleSize(10, 26)},
    failure: {marginTop: scaleSize(120)},
  });
