import React from 'react';
import {StyleSheet, View} from 'react-native';
import Reanimated, {interpolate, interpolateColor, useAnimatedStyle, type SharedValue} from 'react-native-reanimated';
import {isHdMode, scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {NavHeader, noButton} from '#/component/NavHeader';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScale} from '#/component/TouchableScale';
import {byLang} from '#/utils';
import {AnimatedBlurView} from './animated';
import {COLOR} from './colours';
import {useCreateAnimatedPagerButton, useCreateAnimation, useCreateSplitAnimation, useHeaderCellWidth} from './hooks';
import {DOTS, styles as shared} from './styles';

type Position = {position: SharedValue<number>};

const dots = [
  {size: 4, colour: '#ffa0d8'},
  {size: 4, colour: '#97f6ff'},
  {size: 7, colour: '#f6ff97'},
  {size: 4, colour: '#ffd297'},
  {size: 4, colour: '#fff6c4'},
];

/** The dots leave for the next title one after the other. */
function Dot({position, index}: Position & {index: number}) {
  const move = useCreateSplitAnimation(position, index / 10);
  const {size, colour} = dots[index]!;
  const side = scaleSize(size);
  return (
    <Reanimated.View style={[{width: side, height: side, borderRadius: side / 2, backgroundColor: colour}, move]} />
  );
}

type TitleProps = Position & {index: number; text: string; onPress(page: number): void};

function Title({position, index, text, onPress}: TitleProps) {
  const styles = useStyleSheet(makeStyles);
  const emphasis = useCreateAnimatedPagerButton(position, index - 0.5, index + 0.5);
  return (
    <TouchableScale
      activeScale={0.92}
      style={[styles.cell, {width: useHeaderCellWidth()}]}
      onPress={() => onPress(index)}
    >
      <Reanimated.View style={emphasis}>
        <HBase numberOfLines={1} style={shared.title}>
          {text}
        </HBase>
      </Reanimated.View>
    </TouchableScale>
  );
}

type Props = Position & {
  titles: string[];
  /** Place of the plate behind the chosen title. */
  plate: SharedValue<number>;
  isTab: boolean;
  onChoose(page: number): void;
  onHeight(height: number): void;
};

function Titles({position, titles, plate, onChoose}: Omit<Props, 'isTab' | 'onHeight'>) {
  const styles = useStyleSheet(makeStyles);
  const cell = useHeaderCellWidth();
  const move = useCreateAnimation(plate, 0);
  const fade = useAnimatedStyle(() => ({opacity: interpolate(position.get(), [2, 2.6], [1, 0], 'clamp')}));
  return (
    <View style={styles.row}>
      <Reanimated.View testID="plate" style={[styles.plateCell, {width: cell}, move]}>
        <Reanimated.View style={[styles.plate, fade]} />
      </Reanimated.View>
      {titles.map((text, index) => (
        <Title key={index} position={position} index={index} text={text} onPress={onChoose} />
      ))}
      <View
        testID="dots"
        style={[shared.dots, {left: scaleSize(20) + (cell - scaleSize(DOTS)) / 2, pointerEvents: 'none'}]}
      >
        {dots.map((_, index) => (
          <Dot key={index} position={position} index={index} />
        ))}
      </View>
    </View>
  );
}

/** Over the pages, whose cards show through it. */
export function Header({isTab, onHeight, ...rest}: Props) {
  const styles = useStyleSheet(makeStyles);
  const {position} = rest;
  const stops = [0, 1, 2, 3];
  const grounds = COLOR.map(({headerBackgroundColor}) => headerBackgroundColor);
  const shadows = COLOR.map(({shadowColor}) => shadowColor);
  const ground = useAnimatedStyle(() => ({backgroundColor: interpolateColor(position.get(), stops, grounds)}));
  const fall = shared.shadow;
  const shadow = useAnimatedStyle(() => ({
    ...fall,
    elevation: 5,
    shadowColor: interpolateColor(position.get(), stops, shadows),
  }));

  const row = <Titles {...rest} />;
  // On a phone the first title would lie under the back button.
  const isOneRow = isTab || isHdMode();
  return (
    <Reanimated.View style={[styles.header, shadow]} onLayout={({nativeEvent: {layout}}) => onHeight(layout.height)}>
      <AnimatedBlurView
        blurType="light"
        blurAmount={10}
        overlayColor="transparent"
        style={[shared.blur, styles.fill]}
      />
      <Reanimated.View style={[styles.fill, ground]} />
      <NavHeader
        docFlow
        // Its right end lies over the whole row, and would take the titles' touches.
        pointerEvents="box-none"
        tintColor="white"
        height={isOneRow ? rowHeight() : undefined}
        leftIcon={isTab ? noButton : undefined}
        title={isOneRow ? row : byLang('游戏', 'Games')}
      />
      {!isOneRow && row}
    </Reanimated.View>
  );
}

const rowHeight = () => scaleSize(48, 64);

const makeStyles = () =>
  StyleSheet.create({
    header: {position: 'absolute', top: 0, left: 0, right: 0, zIndex: 1},
    fill: {...StyleSheet.absoluteFill},
    row: {width: '100%', height: rowHeight(), flexDirection: 'row', paddingLeft: scaleSize(20)},
    cell: {alignItems: 'center', justifyContent: 'center', paddingBottom: scaleSize(6)},
    plateCell: {
      position: 'absolute',
      top: 0,
      bottom: scaleSize(6),
      left: scaleSize(20),
      alignItems: 'center',
      justifyContent: 'center',
    },
    plate: {
      width: scaleSize(82, 130),
      height: scaleSize(30, 44),
      borderRadius: scaleSize(15, 22),
      backgroundColor: 'rgba(255, 255, 255, 0.22)',
    },
  });
