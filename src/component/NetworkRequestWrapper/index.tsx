import React, {memo, type ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {NetworkStatus} from '@apollo/client';
import {scaleSize_portrait} from '#/common/ScreenUtils';
import {isWaiting} from '#/utils/isWaiting';
import {NavHeader, type NavHeaderProps} from '../NavHeader';
import {BikeLoading} from './views/BikeLoading';
import {ErrorView, type TintStyle} from './views/ErrorView';

interface Props {
  networkStatus: NetworkStatus;
  refetch: () => void;
  navHeaderText: string;
  /** Called instead of going back in the navigation. */
  navBack?: () => void;
  leftIcon?: NavHeaderProps['leftIcon'];
  tintStyle?: TintStyle;
  children?: ReactNode;
}

/** A screen whose content comes from one query or `useRequest`; the content brings its own header. */
export const NetworkRequestWrapper = memo(function NetworkRequestWrapper({
  networkStatus,
  refetch,
  navHeaderText,
  navBack,
  leftIcon,
  // The background is light.
  tintStyle = 'black',
  children,
}: Props) {
  if (networkStatus === NetworkStatus.ready) return <View style={styles.page}>{children}</View>;
  return (
    <View style={styles.page}>
      <NavHeader
        docFlow
        tintColor="rgb(0, 0, 0)"
        bgColor="rgb(255,255,255)"
        height={scaleSize_portrait(45)}
        title={navHeaderText}
        goBack={navBack}
        leftIcon={leftIcon}
      />
      {isWaiting(networkStatus) && <BikeLoading style={{marginTop: scaleSize_portrait(162)}} />}
      {networkStatus === NetworkStatus.error && (
        // Called without the press event, which the `refetch` of a query would treat as new variables.
        <ErrorView tintStyle={tintStyle} refetch={() => refetch()} style={{marginTop: scaleSize_portrait(123)}} />
      )}
    </View>
  );
});
export default NetworkRequestWrapper;

const styles = StyleSheet.create({page: {width: '100%', height: '100%', backgroundColor: 'rgb(248,248,248)'}});
