import {useEffect, useRef, type RefObject} from 'react';
import type {StatusBarProps} from 'react-native';
import {device} from '../device';

/** Props of all mounted status bars; those of a later one override the earlier ones. */
let bars: RefObject<StatusBarProps>[] = [];

function show() {
  const {barStyle, backgroundColor, hidden}: StatusBarProps = Object.assign({}, ...bars.map(bar => bar.current));
  const statusBar = {isLight: barStyle === 'light-content', ground: String(backgroundColor ?? ''), hidden: !!hidden};
  if (JSON.stringify(statusBar) !== JSON.stringify(device.settings.statusBar)) device.set({statusBar});
}

function Bar(props: StatusBarProps) {
  const bar = useRef(props);
  useEffect(() => {
    bars.push(bar);
    return () => {
      bars = bars.filter(other => other !== bar);
      show();
    };
  }, []);
  useEffect(() => {
    bar.current = props;
    show();
  });
  return null;
}

const setHidden = (barsHidden: boolean) => device.set({barsHidden});

/** The bar itself is rendered by the phone's frame on the device page. */
export const StatusBar = Object.defineProperty(Object.assign(Bar, {setHidden}), 'currentHeight', {
  get: () => (device.settings.platform === 'android' ? device.insets.top : undefined),
});
