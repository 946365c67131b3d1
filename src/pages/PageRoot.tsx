import React, {memo, useState, type ReactNode, type Ref} from 'react';
import {StyleSheet, View, type ViewProps} from 'react-native';
import {ScaleSizeContext, scaleSize_landscape, scaleSize_portrait, useHdMode} from '#/common/ScreenUtils';
import {GLOBAL} from '#/common/Global';
import {NavHeader} from '#/component/NavHeader';
import {useTimeout} from '#/hooks/useTimeout';
import {AnalyticsModule} from '#/service/AnalyticsModule';

type Props = ViewProps & {
  /** By default a header with nothing but a back button; null for none. */
  titleBar?: ReactNode | ((tintColor: string) => ReactNode);
  /** Handed to `titleBar`. */
  tintColor?: string;
  background?: ReactNode | (() => ReactNode);
  /** The HD layout falls back to the portrait props. */
  landscapeView?: ReactNode;
  portraitView?: ReactNode;
  landscapeRender?: () => ReactNode;
  portraitRender?: () => ReactNode;
  /** Renders everything at once in the HD layout too, instead of in steps. */
  disableRenderByStep?: boolean;
  ref?: Ref<View>;
};

/** Sets the mark `to` and reports the time since the mark `from`, if there is one. */
function reportTime(name: string, from: string, to: string) {
  performance.clearMarks(to);
  performance.mark(to);
  if (!performance.getEntriesByName(from, 'mark').length) return;
  const {entryType, startTime, duration, detail} = performance.measure(name, {
    start: from,
    end: to,
    detail: {screen: GLOBAL.currentScreen, preScreen: GLOBAL.preScreen},
  });
  performance.clearMeasures(name);
  AnalyticsModule.track('performance', {
    $element_content: JSON.stringify([{name, entryType, startTime, duration, detail}]),
  });
}

/** The step that renders everything. */
const LAST_STEP = 3;
const next = (step: number) => Math.min(step + 1, LAST_STEP);

/**
 * In the HD layout a page renders in three steps: empty, background and title bar, content. Elsewhere it renders at
 * once. The time of two steps is reported either way.
 */
function useRenderStep(isStaged: boolean) {
  const [step, setStep] = useState(isStaged ? 1 : LAST_STEP);
  const isBegun = step > 1;
  useTimeout(() => {
    setStep(next);
    reportTime('trackViewScreenMeasure', 'trackViewScreen', 'trackViewScreenEnd');
  }, 0);
  useTimeout(
    () => {
      setStep(next);
      reportTime('trackViewScreenBGMeasure', 'trackViewScreenEnd', 'trackViewScreenBGEnd');
    },
    isBegun ? 0 : null,
  );
  return step;
}

/** Root of a screen: background, title bar and the content of the running layout. */
export const PageRoot = memo(function PageRoot({
  titleBar = tintColor => <NavHeader docFlow tintColor={tintColor || 'black'} />,
  tintColor = 'black',
  background,
  landscapeView,
  portraitView,
  landscapeRender,
  portraitRender,
  disableRenderByStep = false,
  style,
  children,
  ...rest
}: Props) {
  const isHd = useHdMode();
  const step = useRenderStep(isHd && !disableRenderByStep);
  const renderContent = (isHd && landscapeRender) || portraitRender;
  return (
    <ScaleSizeContext value={isHd ? scaleSize_landscape : scaleSize_portrait}>
      <View {...rest} style={[styles.page, style]}>
        {step > 1 && (typeof background === 'function' ? background() : background)}
        {step > 1 && (typeof titleBar === 'function' ? titleBar(tintColor) : titleBar)}
        {step === LAST_STEP && (
          <>
            {(isHd && landscapeView) || portraitView}
            {renderContent?.()}
            {children}
          </>
        )}
      </View>
    </ScaleSizeContext>
  );
});
export default PageRoot;

const styles = StyleSheet.create({page: {flex: 1, backgroundColor: 'rgba(0,0,0,0)'}});
