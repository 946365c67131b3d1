import React, {useEffect, useMemo, useRef, useState, type ReactNode} from 'react';
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native';
import {useSyncedRef} from '#/hooks/useSyncedRef';
import {OFFSET_WIDTH} from './styles';
import {TourEvents} from './TourEvents';
import {TourGuideContext, type ITourGuideContext} from './TourGuideContext';
import {TourOverlay, type TourLook, type TourOverlayHandle} from './TourOverlay';
import {
  DEFAULT_TOUR,
  getFirstStep,
  getLastStep,
  getNextStep,
  getPrevStep,
  type StepTable,
  type TourStep,
} from './TourStep';

export type TourGuideProviderProps = Omit<TourLook, 'easing'> & {
  children?: ReactNode;
  wrapperStyle?: StyleProp<ViewStyle>;
  /** Moves every hole down by this many points. */
  verticalOffset?: number;
  /** Starts a tour each time a step registers: the default tour if true, or the tour with this key. */
  startAtMount?: boolean | string;
};

/** A tour with a step that is not visible yet is about to start. */
type Run = {currentStep?: TourStep; isFirstStep: boolean; isLastStep: boolean; visible: boolean};
const AT_REST: Run = {isFirstStep: false, isLastStep: false, visible: false};

const MAX_RETRIES = 120;

/** Provides tours for the views inside it, and shows one at a time. */
export function TourGuideProvider({
  children,
  wrapperStyle,
  verticalOffset = 0,
  startAtMount = false,
  ...look
}: TourGuideProviderProps) {
  const [tourKey, setTourKey] = useState(DEFAULT_TOUR);
  const [runs, setRuns] = useState<Record<string, Run>>({});
  const [tables, setTables] = useState<Record<string, StepTable>>({});
  const [canStart, setCanStart] = useState<Record<string, boolean>>({[DEFAULT_TOUR]: false});
  const [eventEmitter] = useState<Record<string, TourEvents>>(() => ({[DEFAULT_TOUR]: new TourEvents()}));
  const overlay = useRef<TourOverlayHandle>(null);
  const latest = useSyncedRef({tourKey, runs, tables, startAtMount, verticalOffset});

  const tours = useMemo(() => {
    let failedStarts = 0;

    function setCurrentStep(key: string, currentStep?: TourStep) {
      const table = latest.current.tables[key] ?? {};
      const isFirstStep = currentStep === getFirstStep(table);
      const isLastStep = currentStep === getLastStep(table);
      setRuns(all => ({...all, [key]: {...AT_REST, ...all[key], currentStep, isFirstStep, isLastStep}}));
      eventEmitter[key]?.emit('stepChange', currentStep);
    }
    function start(key: string, name?: string) {
      const table = latest.current.tables[key] ?? {};
      const step = name ? table[name] : getFirstStep(table);
      if (failedStarts > MAX_RETRIES) {
        failedStarts = 0;
      } else if (step) {
        failedStarts = 0;
        eventEmitter[key]?.emit('start');
        setCurrentStep(key, step);
      } else {
        failedStarts++;
        requestAnimationFrame(() => start(key, name));
      }
    }
    const go = (find: typeof getNextStep) => () => {
      const {tourKey: key, runs: all, tables: steps} = latest.current;
      const step = all[key]?.currentStep;
      setCurrentStep(key, step && find(steps[key] ?? {}, step));
    };

    return {
      registerStep(key: string, step: TourStep) {
        eventEmitter[key] ??= new TourEvents();
        setTables(all => ({...all, [key]: {...all[key], [step.name]: step}}));
      },
      unregisterStep(key: string, name: string) {
        setTables(all => {
          const {[name]: _, ...rest} = all[key] ?? {};
          return {...all, [key]: rest};
        });
      },
      getCurrentStep: (key: string) => latest.current.runs[key]?.currentStep,
      setTourKey(key: string) {
        setTourKey(key);
        // Ends all other tours: without a move of its own, a kept tour would come back as an invisible, blocking layer.
        setRuns(all => ({[key]: all[key] ?? AT_REST}));
      },
      start,
      stop() {
        const key = latest.current.tourKey;
        setRuns(all => ({...all, [key]: AT_REST}));
        eventEmitter[key]?.emit('stepChange');
        eventEmitter[key]?.emit('stop');
      },
      next: go(getNextStep),
      prev: go(getPrevStep),
    };
  }, [eventEmitter, latest]);

  // Registering or removing steps updates `canStart` for the current tour only.
  const [knownTables, setKnownTables] = useState(tables);
  if (tables !== knownTables) {
    setKnownTables(tables);
    const table = tables[tourKey];
    if (table) setCanStart({...canStart, [tourKey]: Object.keys(table).length > 0});
  }
  useEffect(() => {
    const {tourKey: key, startAtMount: own} = latest.current;
    const isReady = Object.keys(tables[key] ?? {}).length > 0;
    if (isReady && own) tours.start(own === true ? DEFAULT_TOUR : own);
  }, [tables, latest, tours]);

  // A start makes two moves. The first mounts the mask, which is still invisible. Then the tour becomes visible, and
  // the second move dims the screen. In a single render they would be one move.
  useEffect(() => {
    async function moveToCurrentStep() {
      const {tourKey: key, verticalOffset: offset} = latest.current;
      const {currentStep: step, visible} = runs[key] ?? AT_REST;
      overlay.current?.opacity.set(0);
      if (!step) return;
      const {x, y, width, height} = await step.target.measure();
      if (latest.current.runs[key]?.currentStep !== step) return;
      if (![x, y, width, height].every(Number.isFinite)) {
        // Otherwise the overlay would block every touch, and it has no close button yet.
        if (!visible) tours.stop();
        return;
      }
      await overlay.current?.animateMove({
        left: Math.round(x) - OFFSET_WIDTH / 2,
        top: Math.round(y) - OFFSET_WIDTH / 2 + offset,
        width: width + OFFSET_WIDTH,
        height: height + OFFSET_WIDTH,
      });
      if (visible) return;
      setRuns(all => (all[key]?.currentStep === step ? {...all, [key]: {...all[key], visible: true}} : all));
    }
    void moveToCurrentStep();
  }, [runs, latest, tours]);

  const run = runs[tourKey] ?? AT_REST;
  const context: ITourGuideContext = {...tours, canStart, eventEmitter};
  return (
    <View style={[styles.wrapper, wrapperStyle]}>
      <TourGuideContext value={context}>
        {children}
        {(run.currentStep || run.visible) && (
          <TourOverlay
            {...look}
            {...run}
            ref={overlay}
            // Each tour mounts its own mask.
            key={tourKey}
            next={tours.next}
            prev={tours.prev}
            stop={tours.stop}
          />
        )}
      </TourGuideContext>
    </View>
  );
}

const styles = StyleSheet.create({wrapper: {flex: 1}});
