import React, {useState, type ReactNode} from 'react';
import {Image, ScrollView, StyleSheet, View} from 'react-native';
import {isHdMode, scaleSize_portrait as unit, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H14, H28} from '#/component';
import {bob, Keyframes, type Keyframe} from '#/component/Keyframes';
import {useInitialSafeAreaInsets} from '#/hooks/CommonHooks';
import {pictures} from '#/resource/generated';
import {Benefits} from './Benefits';
import {FIELD, sizeOf} from './look';

type Props = {
  /** The side from which the step slides in. */
  from: 'left' | 'right';
  /** At the upper edge. */
  controls: ReactNode;
  title: string;
  subtitle: string;
  besideSubtitle?: ReactNode;
  /** Portrait only: a character that looks over the field. */
  host: (typeof pictures)['phone_login_mascot'];
  /** The field and its button. */
  children: ReactNode;
  belowBenefits?: ReactNode;
  /** At the lower edge. */
  foot?: ReactNode;
};

const slideIn = (translateX: number): Keyframe[] => [
  {opacity: 0, transform: [{translateX}]},
  {opacity: 1, transform: [{translateX: 0}]},
];

/** The layout of both steps: the benefits are below the form, or beside it on a wide screen. */
export function StepFrame({from, controls, title, subtitle, host, children, ...slots}: Props) {
  const {top, bottom} = useInitialSafeAreaInsets();
  const styles = useStyleSheet(makeStyles);
  const isHd = isHdMode();
  const moon = pictures.phone_login_moon;
  // Above the keyboard, the button needs the room of the pictures.
  const [isLow, setLow] = useState(false);
  return (
    <ScrollView
      bounces={false}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={[styles.page, {paddingTop: top, paddingBottom: bottom}]}
      onLayout={({nativeEvent}) => setLow(nativeEvent.layout.height < unit(430))}
    >
      <View style={styles.controls}>{controls}</View>
      <View style={isHd ? [styles.beside, isLow && styles.raised] : styles.below}>
        <Keyframes
          frames={slideIn(unit(from === 'left' ? -60 : 60))}
          duration={260}
          easing="ease-out"
          style={styles.form}
        >
          <H28 accessibilityRole="header" style={styles.title}>
            {title}
          </H28>
          <View style={styles.note}>
            <H14 style={styles.subtitle}>{subtitle}</H14>
            {slots.besideSubtitle}
          </View>
          {isHd || isLow ? (
            <View style={styles.gap} />
          ) : (
            <View style={styles.stage}>
              <Image source={moon.source} style={sizeOf(moon)} />
              <Keyframes frames={bob(unit(4))} duration={1400} loop="alternate" style={styles.host}>
                <Image source={host.source} style={sizeOf(host)} />
              </Keyframes>
            </View>
          )}
          {children}
        </Keyframes>
        <View style={styles.aside}>
          <Benefits />
          {slots.belowBenefits}
        </View>
      </View>
      <View style={styles.foot}>{slots.foot}</View>
    </ScrollView>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    page: {flexGrow: 1},
    controls: {
      height: unit(48),
      flexDirection: 'row',
      alignItems: 'center',
      marginTop: unit(isHdMode() ? 14 : 0),
      paddingHorizontal: unit(isHdMode() ? 22 : 10),
    },
    below: {flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: unit(16)},
    beside: {
      flexGrow: 1,
      flexDirection: 'row',
      alignItems: 'flex-start',
      justifyContent: 'center',
      gap: unit(80),
      paddingTop: unit(104),
    },
    raised: {paddingTop: unit(20)},
    form: {width: unit(FIELD.width)},
    title: {lineHeight: unit(38), color: colors.white},
    note: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      alignItems: 'center',
      justifyContent: 'space-between',
    },
    subtitle: {flexShrink: 1, lineHeight: unit(28), color: colors.white, opacity: 0.5},
    gap: {height: unit(30)},
    stage: {height: unit(112), paddingTop: unit(16), overflow: 'hidden'},
    // Above the third box of the code.
    host: {position: 'absolute', top: 0, right: unit(62)},
    aside: {width: unit(FIELD.width), alignItems: 'center', paddingTop: unit(isHdMode() ? 14 : 0)},
    foot: {minHeight: unit(48), alignItems: 'center'},
  });
