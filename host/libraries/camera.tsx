import React, {forwardRef, lazy, useEffect, useImperativeHandle, useRef, useSyncExternalStore} from 'react';
import type {CameraProps} from 'react-native-camera-kit/dist/CameraProps';
import {View} from 'react-native';
import decodeQR from 'qr/decode.js';
import {device} from './device';
import {lensPicture} from './lensPicture';

const {settings} = device;
const watch = (listener: () => void) => device.watch(listener);
/** Without permission the picture stays dark. */
const seenCode = () => (settings.camera === 'allowed' ? settings.heldCode : '');

/** In ms, between two pictures that are searched for codes. */
const FRAME = 100;
/** A view that is not laid out, as in unit tests, has no size. */
const SIZE = {width: 400, height: 600};

/** In points: the card's size, and how far below the top the scanner's page has its window. */
const CARD = {side: 180, y: 295};

/** The camera's picture can be wider than the phone, so the card is centred in the visible part. */
function look(code: string, {clientWidth: width, clientHeight: height}: HTMLElement) {
  const size = width ? {width, height} : SIZE;
  return lensPicture(code, size, {...CARD, x: Math.min(size.width, innerWidth) / 2});
}

function read(picture: ReturnType<typeof lensPicture>) {
  try {
    return decodeQR(picture);
  } catch {
    // There is no code in the picture, or an unreadable one.
    return undefined;
  }
}

const Preview = forwardRef<object, CameraProps>(function Preview(props, ref) {
  // The library sets this prop in the same way, which React allows only in a component with a ref.
  props.scanThrottleDelay ??= -1;
  const {style, scanBarcode = false, allowedBarcodeTypes, onReadCode} = props;
  const isScanning = scanBarcode && allowedBarcodeTypes?.includes('qr') !== false;
  const usual = settings.platform === 'ios' ? 2000 : 0;
  const interval = Math.max(props.scanThrottleDelay < 0 ? usual : props.scanThrottleDelay, FRAME);
  const canvas = useRef<HTMLCanvasElement>(null);
  useImperativeHandle(ref, () => ({}));

  const code = useSyncExternalStore(watch, seenCode);
  const latest = useRef(onReadCode);
  latest.current = onReadCode;
  useEffect(() => {
    const screen = canvas.current!;
    const picture = look(code, screen);
    const {width, height, data} = picture;
    Object.assign(screen, {width, height});
    screen.getContext('2d')!.putImageData(new ImageData(data, width, height), 0, 0);
    const text = isScanning && code ? read(picture) : undefined;
    if (text === undefined) return undefined;
    const report = () => {
      if (settings.appState === 'active') latest.current?.({nativeEvent: {codeStringValue: text, codeFormat: 'qr'}});
    };
    const timer = setInterval(report, interval);
    return () => clearInterval(timer);
  }, [code, isScanning, interval]);

  return (
    <View style={[{overflow: 'hidden', backgroundColor: 'black'}, style]}>
      <canvas ref={canvas} style={{width: '100%', height: '100%'}} />
    </View>
  );
});

/** The camera, which shows the card chosen on the panel. Like the library's it mounts with a delay. */
export const Camera = lazy(async () => ({default: Preview}));
