import React from 'react';
import {Pressable, ScrollView, StyleSheet, View} from 'react-native';
import Reanimated, {SlideInDown, SlideOutDown} from 'react-native-reanimated';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H14, H18} from '#/component/StyledText';
import {pressHandler} from '#/component/pressHandler';
import {byLang} from '#/utils';
import {clickOn} from './parts';

const sections = () =>
  byLang(
    [
      {
        title: '一、活动时间和参与方式',
        texts: [
          '北京时间2024年2月6日00:00:00至2024年2月15日22:00:00，可从活动入口进入并开始挑战。',
          '2024年2月15日22:00:00至2024年2月23日23:59:59，从同一入口领取奖励。之后入口关闭，未领取的奖励视为放弃。',
        ],
      },
      {
        title: '二、游戏规则',
        texts: [
          '分数相同时，后达到该分数的用户排名靠前。排名于2024年2月15日22:00截止。',
          '获得Zometool奖品的用户，请从领奖入口添加老师，并提供收货地址和手机号。核实后7个工作日内寄出。未领取的奖励视为放弃。',
        ],
      },
      {
        title: '三、行为规范',
        texts: [
          '如有作弊或违反规则的行为，主办方Vellora有权提醒用户、限制其参与、限制其挑战券，或不予发放、收回奖励。',
          '因不可抗力导致活动无法进行的，主办方不承担责任。活动规则的解释权归主办方所有。',
        ],
      },
    ],
    [
      {
        title: '1. When and how to take part',
        texts: [
          'Play from 6 February 2024, 00:00:00 to 15 February 2024, 22:00:00, Beijing time.',
          'Then claim your prizes in the same place until 23 February 2024, 23:59:59. After that the challenge closes, and prizes that were not claimed are forfeited.',
        ],
      },
      {
        title: '2. Rules of the game',
        texts: [
          'If scores are equal, the one reached later ranks higher. The ranking closes on 15 February 2024 at 22:00.',
          'To claim a Zometool set, winners add a teacher on the prize page and give a postal address and a phone number. Once these are checked, the set is sent within 7 working days. Prizes that are not claimed are forfeited.',
        ],
      },
      {
        title: '3. Fair play',
        texts: [
          'Anyone who cheats or breaks the rules may be warned or restricted by the organiser, Vellora, get fewer tickets, or lose prizes.',
          'The organiser is not liable in cases of force majeure, and reserves the right to interpret these rules.',
        ],
      },
    ],
  );

/** A sheet with the rules, over the whole page. */
export function Rule({closePop}: {closePop: () => void}) {
  const styles = useStyleSheet(makeStyles);
  const close = pressHandler({sensorsdataparams: clickOn('close-rule-popup'), onPress: closePop});
  return (
    <View collapsable={false} style={styles.layer}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={byLang('关闭规则', 'Close the rules')}
        style={StyleSheet.absoluteFill}
        onPress={close}
      />
      <Reanimated.View entering={SlideInDown} exiting={SlideOutDown} style={styles.sheet}>
        <H18 style={styles.title}>{byLang('活动规则', 'Rules')}</H18>
        <ScrollView contentContainerStyle={styles.texts}>
          {sections().map(({title, texts}) => (
            <View key={title} style={styles.section}>
              <H14 style={styles.heading}>{title}</H14>
              {texts.map(text => (
                <H14 key={text} style={styles.text}>
                  {text}
                </H14>
              ))}
            </View>
          ))}
        </ScrollView>
      </Reanimated.View>
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    layer: {
      ...StyleSheet.absoluteFill,
      zIndex: 2,
      justifyContent: 'flex-end',
      alignItems: 'center',
      backgroundColor: 'rgba(0, 0, 0, 0.55)',
    },
    sheet: {
      width: '100%',
      height: scaleSize(400),
      paddingTop: scaleSize(18),
      borderTopLeftRadius: scaleSize(20),
      borderTopRightRadius: scaleSize(20),
      backgroundColor: colors.white,
    },
    title: {textAlign: 'center', color: colors.ink},
    texts: {
      alignSelf: 'center',
      width: '100%',
      maxWidth: scaleSize(720),
      padding: scaleSize(20),
      paddingBottom: scaleSize(40),
      gap: scaleSize(16),
    },
    section: {gap: scaleSize(6)},
    heading: {color: colors.deepRed},
    text: {lineHeight: scaleSize(21, 26), color: colors.body},
  });
