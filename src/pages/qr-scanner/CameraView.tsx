import React, {Suspense, useEffect, useRef} from 'react';
import {StyleSheet} from 'react-native';
import {useIsFocused} from '@react-navigation/native';
import {Camera, type CameraApi} from 'react-native-camera-kit';
import {isHdMode, useDimensions} from '#/common/ScreenUtils';
import {useSyncedRef} from '#/hooks/useSyncedRef';
import {logFailure} from '#/utils/logFailure';
import {askForCamera} from './askForCamera';

type Props = {
  /** Undefined until the system has answered. */
  hasPermission: boolean | undefined;
  setHasPermission: (isGranted: boolean) => void;
  onBarCodeScanned: (result: {data: string}) => void;
};

/** The camera's picture, from the top left corner on. Asks for the permission once. */
export function CameraView({hasPermission, setHasPermission, onBarCodeScanned}: Props) {
  // The library writes into its props, and React hands it a copy only if there is a ref.
  const camera = useRef<CameraApi>(null);
  // On Android the camera stops scanning after another screen has covered it, so each focus mounts a new one.
  const isInFront = useIsFocused();
  const {width, height} = useDimensions();
  const latest = useSyncedRef(setHasPermission);
  useEffect(() => {
    let isOpen = true;
    async function ask() {
      const isGranted = await logFailure('The request for the camera', askForCamera);
      if (isOpen) latest.current(isGranted ?? false);
    }
    void ask();
    return () => {
      isOpen = false;
    };
  }, [latest]);

  if (!hasPermission || !isInFront) return null;
  return (
    <Suspense>
      <Camera
        ref={camera}
        style={[styles.picture, {width: isHdMode() ? width : (height * 3) / 4, height}]}
        scanBarcode
        allowedBarcodeTypes={['qr']}
        scanThrottleDelay={0}
        onReadCode={({nativeEvent}) => onBarCodeScanned({data: nativeEvent.codeStringValue})}
      />
    </Suspense>
  );
}

const styles = StyleSheet.create({picture: {position: 'absolute', top: 0, left: 0}});
