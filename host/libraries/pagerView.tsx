import {clamp} from 'es-toolkit';
import React, {Children, useImperativeHandle, useLayoutEffect, useRef, useState, type Ref} from 'react';
import {View} from 'react-native';
import type {PagerViewMethods, PagerViewProps} from 'react-native-pager-view';
import {followDrag} from './pager/drag';
import {Strip, type StripEvents} from './pager/Strip';

type Handlers = {[name in keyof StripEvents]?: (event: {nativeEvent: StripEvents[name]}) => void};
type Props = Pick<PagerViewProps, 'children' | 'initialPage' | 'scrollEnabled' | 'style' | 'testID'> &
  Handlers & {ref?: Ref<Pick<PagerViewMethods, 'setPage' | 'setPageWithoutAnimation'>>};

/** Pages side by side. A script moves them, so that mouse and finger behave the same and tests control the time. */
export default function PagerView(props: Props) {
  const {ref, children, initialPage = 0, scrollEnabled = true, style, testID} = props;
  const pages = Children.toArray(children);
  const box = useRef<HTMLDivElement>(null);
  const latest = useRef<Handlers>(props);
  latest.current = props;

  const [strip] = useState(
    () =>
      new Strip(
        clamp(initialPage, 0, Math.max(0, pages.length - 1)),
        () => [...(box.current?.children ?? [])] as HTMLElement[],
        (name, nativeEvent) => latest.current[name]?.({nativeEvent}),
      ),
  );
  useImperativeHandle(ref, () => ({
    setPage: page => strip.glideTo(page),
    setPageWithoutAnimation: page => strip.jumpTo(page),
  }));
  useLayoutEffect(() => strip.arrange());
  useLayoutEffect(() => {
    latest.current.onPageSelected?.({nativeEvent: {position: strip.page}});
    return () => strip.stop();
  }, [strip]);
  useLayoutEffect(() => (scrollEnabled ? followDrag(box.current!, strip) : undefined), [scrollEnabled, strip]);

  return (
    <View style={style} testID={testID}>
      <div
        ref={box}
        style={{position: 'absolute', inset: 0, overflow: 'clip', touchAction: scrollEnabled ? 'pan-y' : undefined}}
      >
        {pages.map((page, index) => (
          <div
            key={React.isValidElement(page) ? page.key : index}
            style={{position: 'absolute', inset: 0, display: 'grid', gridTemplate: '100% / 100%'}}
          >
            {page}
          </div>
        ))}
      </div>
    </View>
  );
}
