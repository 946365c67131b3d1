import React, {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {GestureDetector, usePanGesture, useTapGesture} from 'react-native-gesture-handler';
import Reanimated, {
  scrollTo,
  useAnimatedReaction,
  useAnimatedRef,
  useAnimatedStyle,
  useSharedValue,
  withDecay,
  withSpring,
  type SharedValue,
} from 'react-native-reanimated';
import {scheduleOnRN} from 'react-native-worklets';
import {H16} from '#/component';
import {Pager} from '#/component/Pager';
import {PageRoot} from '#/pages/PageRoot';
import {CLOSED_SNAP_POINT, FULLY_OPEN_SNAP_POINT, restingPoint} from './snapPoints';

const PAGES = [1, 2];
const ITEMS = 6;
const ITEM_HEIGHT = 300;
const COLOURS = ['red', 'green', 'blue'];

type Sheet = {
  /** Where the sheet has settled last. */
  snapPoint: number;
  bottomSheetTranslateY: SharedValue<number>;
  /** Of the drag that is under way. */
  translationY: SharedValue<number>;
  setSnapPoint(point: number): void;
};

function onDragEnd({snapPoint, bottomSheetTranslateY, translationY, setSnapPoint}: Sheet, velocityY: number) {
  'worklet';
  console.log('drag end');
  const offset = bottomSheetTranslateY.get() + translationY.get();
  const target = restingPoint(offset, velocityY, snapPoint);
  if (target === undefined) return;
  translationY.set(0);
  bottomSheetTranslateY.set(offset);
  bottomSheetTranslateY.set(withSpring(target, {mass: 0.5}));
  scheduleOnRN(setSnapPoint, target);
}

const ItemView = ({page, subPage}: {page: number; subPage: number}) => (
  <View style={[styles.item, {backgroundColor: COLOURS[subPage % COLOURS.length]}]}>
    <H16 style={styles.text}>{`page is ${page}`}</H16>
  </View>
);

/**
 * One drag moves the sheet and the list in it: while the sheet is open, a pull down first brings the list to its top, and
 * the sheet gets the rest.
 */
function SheetList({page, sheet}: {page: number; sheet: Sheet}) {
  const {snapPoint, translationY} = sheet;
  const list = useAnimatedRef<Reanimated.ScrollView>();
  const height = useSharedValue(0);
  const position = useSharedValue(0);
  /** The list's position when the drag began. */
  const scrollOffset = useSharedValue(0);
  const isOpen = snapPoint === FULLY_OPEN_SNAP_POINT;
  useAnimatedReaction(
    () => position.get(),
    y => scrollTo(list, 0, y, false),
  );

  const pan = usePanGesture({
    // Sideways drags turn the pages.
    activeOffsetY: [-10, 10],
    failOffsetX: [-15, 15],
    onActivate() {
      console.log(`pan ${page} start`);
      scrollOffset.set(position.get());
    },
    onUpdate({translationY: pull}) {
      console.log(`pan ${page} update`);
      translationY.set(isOpen ? pull - scrollOffset.get() : pull);
      const end = ITEMS * ITEM_HEIGHT - height.get();
      if (isOpen) position.set(Math.min(Math.max(scrollOffset.get() - pull, 0), end));
    },
    onDeactivate({velocityY}) {
      const end = ITEMS * ITEM_HEIGHT - height.get();
      if (isOpen && position.get() > 0) position.set(withDecay({velocity: -velocityY, clamp: [0, end]}));
      onDragEnd(sheet, velocityY);
    },
  });
  return (
    <GestureDetector gesture={pan}>
      <Reanimated.ScrollView
        ref={list}
        scrollEnabled={false}
        onLayout={({nativeEvent}) => height.set(nativeEvent.layout.height)}
      >
        {Array.from({length: ITEMS}, (_, subPage) => (
          <ItemView key={subPage} page={page} subPage={subPage} />
        ))}
      </Reanimated.ScrollView>
    </GestureDetector>
  );
}

/** The handle of the sheet. It moves the sheet whatever the scroll position of the lists. */
function PinnedHeader({sheet}: {sheet: Sheet}) {
  const {translationY} = sheet;
  const pan = usePanGesture({
    onUpdate: ({translationY: pull}) => translationY.set(pull),
    onDeactivate: ({velocityY}) => onDragEnd(sheet, velocityY),
  });
  return (
    <GestureDetector gesture={pan}>
      <View style={styles.pinnedHeader} />
    </GestureDetector>
  );
}

/** A sheet over a header, with two pages of scrolling items. */
export function DebugNestScrollView() {
  const [snapPoint, setSnapPoint] = useState<number>(CLOSED_SNAP_POINT);
  const bottomSheetTranslateY = useSharedValue<number>(CLOSED_SNAP_POINT);
  const translationY = useSharedValue(0);

  const blockScrollUntilAtTheTop = useTapGesture({
    onBegin: () => console.log('blockScrollUntilAtTheTop begin'),
    onDeactivate: () => console.log('blockScrollUntilAtTheTop end'),
    onFinalize: () => console.log('blockScrollUntilAtTheTop finalize'),
  });
  const moved = useAnimatedStyle(() => {
    const offset = bottomSheetTranslateY.get() + translationY.get();
    return {transform: [{translateY: Math.min(Math.max(offset, FULLY_OPEN_SNAP_POINT), CLOSED_SNAP_POINT)}]};
  });

  const sheet = {snapPoint, bottomSheetTranslateY, translationY, setSnapPoint};
  return (
    <PageRoot style={styles.container}>
      <View style={styles.header} />
      <View style={styles.place}>
        <GestureDetector gesture={blockScrollUntilAtTheTop}>
          <Reanimated.View testID="sheet" style={[styles.bottomSheet, moved]}>
            <PinnedHeader sheet={sheet} />
            <Pager style={styles.pager}>
              {PAGES.map(page => (
                <View key={page} style={styles.page}>
                  <SheetList page={page} sheet={sheet} />
                </View>
              ))}
            </Pager>
          </Reanimated.View>
        </GestureDetector>
      </View>
    </PageRoot>
  );
}

const styles = StyleSheet.create({
  container: {overflow: 'hidden', backgroundColor: '#eef'},
  header: {height: 300, backgroundColor: 'green'},
  pinnedHeader: {height: 50, backgroundColor: 'coral'},
  place: {flex: 1},
  // Extends below its place by the distance that it can move up.
  bottomSheet: {
    position: 'absolute',
    top: 0,
    bottom: FULLY_OPEN_SNAP_POINT,
    width: '100%',
    backgroundColor: '#ff9f7A',
  },
  pager: {flex: 1},
  page: {flex: 1},
  text: {color: 'white'},
  item: {width: '100%', height: ITEM_HEIGHT, alignItems: 'center', justifyContent: 'center'},
});
