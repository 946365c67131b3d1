/*
 * Explains the check-in rules in a modal card, as a numbered list with a button below the card.
 * The parent holds the visibility; the button and the modal's own close request both report false
 * to it.
 */
import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {scaleSize_portrait as unit, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {CustomizeModal} from '#/component/CustomizeModal';
import {HBase} from '#/component/StyledText/HBase';
import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';
import {VioletButton} from './VioletButton';

/**
 * A function, so that the texts are picked at each render and not once at import. Their order sets
 * the printed numbers. The line breaks in the Chinese texts suit the column: 315 - 2 * 18 - 20
 * leaves 259 units, about 18 full-width characters at size 14.
 */
const rules = () => [
  byLang(
    '每天完成1节课即可完成打卡，并获得\n本月贴纸1枚；',
    'Finish a lesson to check in for the day. You get one of this month’s stickers.',
  ),
  byLang('每天最多只可获得1枚贴纸；', 'You can get one sticker a day.'),
  byLang(
    '当月累计的贴纸数量越多，可以解锁\n的礼物也越多；',
    'The more stickers you have in a month, the more gifts you unlock.',
  ),
  byLang(
    '每月1号会定期更换打卡主题，包括全\n新主题贴纸和礼物；',
    'New stickers and gifts arrive on the 1st of each month.',
  ),
  byLang(
    '历史获得的贴纸不会跨月累计，但会保\n留记录，未领取的礼物也可以继续领取；',
    'Each month starts from zero. You keep your old stickers and can still open old gifts.',
  ),
];

/** How check-ins, stickers and gifts work. */
export function RulesModal({visible, setVisible}: {visible: boolean; setVisible(visible: boolean): void}) {
  const styles = useStyleSheet(makeStyles);
  const close = () => setVisible(false);
  // The index can serve as the key because the rules keep their number and order.
  return (
    <CustomizeModal visible={visible} style={styles.backdrop} onRequestClose={close}>
      <View style={styles.card}>
        <Image source={pictures.dailies_rules_header.source} style={styles.header} />
        <HBase style={styles.title}>{byLang('规则说明', 'How it works')}</HBase>
        {rules().map((rule, i) => (
          <View key={i} style={styles.line}>
            <HBase style={[styles.text, styles.number]}>{i + 1}.</HBase>
            <HBase style={[styles.text, styles.rule]}>{rule}</HBase>
          </View>
        ))}
      </View>
      <VioletButton label={byLang('知道了', 'Got it')} onPress={close} />
    </CustomizeModal>
  );
}

/**
 * The card's height is fixed and does not grow with longer rules. The header's negative margin is
 * half its height of 75, so it straddles the card's upper edge, and the card's top margin of 37
 * makes room for the upper half. The fixed width of the numbers aligns the texts.
 */
const makeStyles = () =>
  StyleSheet.create({
    backdrop: {backgroundColor: 'rgba(0, 0, 0, 0.5)'},
    card: {
      width: unit(315),
      height: unit(360),
      marginTop: unit(37),
      marginBottom: unit(30),
      paddingHorizontal: unit(18),
      borderRadius: unit(20),
      backgroundColor: colors.white,
    },
    header: {width: unit(117), height: unit(75), marginTop: unit(-37.5), alignSelf: 'center'},
    title: {
      marginTop: unit(6),
      marginBottom: unit(10),
      fontSize: unit(20),
      lineHeight: unit(28),
      textAlign: 'center',
      color: colors.ink,
    },
    line: {flexDirection: 'row', marginBottom: unit(12)},
    text: {fontSize: unit(14), lineHeight: unit(20)},
    number: {width: unit(20), color: colors.violet},
    rule: {flex: 1, color: colors.mute},
  });
