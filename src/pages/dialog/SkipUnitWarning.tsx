import React, {type ReactNode} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {useNavigation} from '@react-navigation/native';
import {useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {TouchableScale} from '#/component';
import {ClosePicture} from '#/component/ClosePicture';
import {HBase} from '#/component/StyledText/HBase';
import type {DialogProps} from '#/data/types/dialogs';
import {useLeave} from '#/hooks/useLeave';
import {toast} from '#/managers/ToastManager';
import {pictures} from '#/resource/generated';
import {Strings} from '#/resource/Strings';
import {byLang} from '#/utils';
import {Log} from '#/utils/LogUtils';
import {CardButton, cardUnit as unit} from './CardButton';
import {DimmedPage} from './DimmedPage';
import {skipAsParent} from './skipAsParent';

type Props = DialogProps<'SkipUnitWarning'>;
type Choice = {label: string; onPress: () => void};

/** The two options, the test and the parent's decision. Each acts once, also after a double tap. */
function useChoices({callback, ...skip}: Props) {
  const navigation = useNavigation();
  const leave = useLeave();
  const test: Choice = {
    label: byLang('进行测试', 'Take the test'),
    onPress: () => leave(() => callback?.(true)),
  };
  const parentSkip: Choice = {
    label: byLang('确认跳过测试', 'Skip without a test'),
    onPress() {
      if (!navigation.isFocused()) return;
      try {
        skipAsParent(skip);
      } catch (error) {
        Log.e('The unit test cannot be skipped : ', error);
        toast(Strings.warn_network_retry);
      }
    },
  };
  return {test, parentSkip};
}

const Purpose = ({children}: {children: ReactNode}) => {
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={styles.purpose}>
      <View style={styles.dot} />
      <HBase style={styles.purposeText}>{children}</HBase>
    </View>
  );
};

/** The second option, as a small link. */
const PassUnitTestForce = ({label, onPress}: Choice) => {
  const styles = useStyleSheet(makeStyles);
  return (
    <TouchableScale hitSlop={unit(8)} style={styles.link} onPress={onPress}>
      <HBase style={styles.linkText}>{label}</HBase>
    </TouchableScale>
  );
};

interface CardProps {
  main: Choice;
  link: Choice;
  /** Above the title and above the heading, in design units. */
  margins: {title: number; heading: number};
}

function Card({main, link, margins}: CardProps) {
  const styles = useStyleSheet(makeStyles);
  const leave = useLeave();
  return (
    <DimmedPage>
      <View style={styles.block}>
        <ClosePicture style={styles.close} onPress={() => leave()} />
        <View style={styles.card}>
          <HBase style={[styles.title, {marginTop: unit(margins.title)}]}>
            {byLang('是否确定跳过测试', 'Skip ahead to this unit?')}
          </HBase>
          <View style={styles.reasons}>
            <HBase style={[styles.heading, {marginTop: unit(margins.heading)}]}>
              {byLang('跳单元测试的目的：', 'Why we ask for a unit test:')}
            </HBase>
            <Purpose>{byLang('确保已掌握当前单元所有知识点', 'It shows that this unit is understood')}</Purpose>
            <Purpose>{byLang('养成循序渐进学习的好习惯', 'It makes learning step by step a habit')}</Purpose>
          </View>
          <CardButton {...main} fontSize={unit(20)} style={styles.button} />
          <PassUnitTestForce {...link} />
        </View>
        <Image source={pictures.skip_unit_warning.source} style={styles.picture} />
      </View>
    </DimmedPage>
  );
}

/** Asks for the test of the later unit; a parent may let the kid pass without it. */
export function SkipUnitWarning(props: Props) {
  const {test, parentSkip} = useChoices(props);
  return <Card main={test} link={parentSkip} margins={{title: 26, heading: 20}} />;
}

/** The same, with the parent's decision first. */
export function ConfirmParentSkip(props: Props) {
  const {test, parentSkip} = useChoices(props);
  return <Card main={parentSkip} link={test} margins={{title: 20, heading: 26}} />;
}

/** How far the picture lies over the card. */
const OVERLAP = 33;
/** From the block's upper edge to the card. */
const RISE = 79.67 - OVERLAP;

const makeStyles = () =>
  StyleSheet.create({
    block: {alignItems: 'center', paddingVertical: unit(RISE)},
    picture: {position: 'absolute', top: 0, width: unit(118), height: unit(79.67)},
    close: {position: 'absolute', top: 0, right: 0},
    card: {
      width: unit(315),
      height: unit(323),
      alignItems: 'center',
      paddingTop: unit(OVERLAP),
      borderRadius: unit(20),
      backgroundColor: colors.white,
    },
    title: {fontSize: unit(20), lineHeight: unit(26), color: 'black'},
    reasons: {flex: 1, gap: unit(8), width: unit(245)},
    heading: {fontSize: unit(15), lineHeight: unit(20), color: colors.ink},
    purpose: {flexDirection: 'row', alignItems: 'center', gap: unit(8)},
    dot: {width: unit(4), height: unit(4), borderRadius: unit(2), backgroundColor: '#ffc926'},
    purposeText: {fontSize: unit(13), lineHeight: unit(18), color: colors.body},
    button: {width: unit(235), height: unit(56), borderRadius: unit(28)},
    link: {marginVertical: unit(14)},
    linkText: {fontSize: unit(15), lineHeight: unit(20), color: '#ffc309'},
  });
