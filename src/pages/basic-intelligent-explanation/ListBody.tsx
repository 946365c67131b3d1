import React, {type ReactNode} from 'react';
import {ActivityIndicator, Image, StyleSheet, View} from 'react-native';
import {NetworkStatus} from '@apollo/client';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H15} from '#/component';
import {ErrorView} from '#/component/NetworkRequestWrapper/views/ErrorView';
import {useInitialSafeAreaInsets} from '#/hooks/CommonHooks';
import {pictures} from '#/resource/generated';

/** In place of a list that has nothing to show. */
export function EmptyList({text}: {text: string}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={styles.empty}>
      <Image source={pictures.explain_empty.source} style={styles.rabbit} />
      <H15 style={styles.line}>{text}</H15>
    </View>
  );
}

interface Props {
  networkStatus: NetworkStatus;
  refetch(): void;
  children: ReactNode;
}

/** Renders the list once its request has succeeded; a spinner before that, a retry button after a failure. */
export function ListBody({networkStatus, refetch, children}: Props) {
  const styles = useStyleSheet(makeStyles);
  const {top} = useInitialSafeAreaInsets();
  if (networkStatus === NetworkStatus.error) {
    return <ErrorView tintStyle="white" refetch={refetch} style={{marginTop: top + scaleSize(200, 300)}} />;
  }
  if (networkStatus === NetworkStatus.ready) return children;
  return (
    <View style={styles.waiting}>
      <ActivityIndicator size="large" color={colors.white} />
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    empty: {alignItems: 'center', marginTop: scaleSize(110, 130)},
    rabbit: {width: scaleSize(160, 220), height: scaleSize(160, 220)},
    line: {marginTop: scaleSize(18), textAlign: 'center', color: colors.white},
    waiting: {flex: 1, alignItems: 'center', justifyContent: 'center', marginTop: scaleSize(40)},
  });
