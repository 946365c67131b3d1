import React, {type ReactNode} from 'react';
import {Image, ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {scaleSize_landscape_2x as s, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H9, H11, H13} from '#/component';
import {CurrentAvatarView} from '#/component/AvatarView';
import {Glyph} from '#/component/Glyph';
import {TouchableScale} from '#/component/TouchableScale';
import {useGradeLabel} from '#/managers/KnowledgeManager/useGradeLabel';
import {pictures} from '#/resource/generated';
import {Strings} from '#/resource/Strings';
import {useAppSelector} from '#/state/AppStore';
import {byLang} from '#/utils';
import {jump2Login, jump2PersonalInfo} from '../actions';

function Kid() {
  const styles = useStyleSheet(makeStyles);
  const name = useAppSelector(({user}) => user.user_name);
  const grade = useGradeLabel();
  return (
    <TouchableOpacity
      accessibilityRole="button"
      activeOpacity={0.99}
      style={styles.content}
      onPress={jump2PersonalInfo}
    >
      <View style={styles.who}>
        <View style={styles.disc}>
          <CurrentAvatarView style={{transform: [{translateY: s(3)}, {scale: s(0.52)}]}} />
        </View>
        <View style={styles.names}>
          <H13 numberOfLines={1} style={styles.white}>
            {name}
          </H13>
          <H9 style={styles.white}>{grade}</H9>
        </View>
      </View>
      <Glyph name="right" size={s(18.6)} color={colors.white} />
    </TouchableOpacity>
  );
}

function Guest() {
  const styles = useStyleSheet(makeStyles);
  const hasMakersAccount = useAppSelector(({user}) => Boolean(user.lenovo_openid));
  const caption = hasMakersAccount ? byLang('绑定手机号', 'Link a phone') : Strings.login_one_signin;
  return (
    <>
      <Image source={pictures.my_mascot.source} style={styles.mascot} />
      <Image source={pictures.my_hi.source} style={styles.hi} />
      <View style={styles.signIn}>
        <TouchableScale activeScale={0.98} style={styles.button} onPress={jump2Login}>
          <H11 style={styles.caption}>{caption}</H11>
        </TouchableScale>
        <H9 style={styles.note}>{Strings.login_save_learn_record}</H9>
      </View>
    </>
  );
}

/** The pane of the HD page with the current kid and the rows of the account. */
export function MyAccount({children}: {children?: ReactNode}) {
  const styles = useStyleSheet(makeStyles);
  const isRegistered = useAppSelector(({user}) => user.is_registered_user);
  return (
    <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.column}>
      <View style={styles.card}>
        <Image source={pictures.my_card.source} style={styles.ground} />
        {isRegistered ? <Kid /> : <Guest />}
      </View>
      {children}
    </ScrollView>
  );
}

const CARD_WIDTH = 318;
const CARD_HEIGHT = (CARD_WIDTH * 320) / 1268;

const makeStyles = () =>
  StyleSheet.create({
    column: {alignItems: 'center', paddingBottom: s(20)},
    card: {width: s(CARD_WIDTH), height: s(CARD_HEIGHT), justifyContent: 'center', marginTop: s(20)},
    ground: {position: 'absolute', width: s(CARD_WIDTH), height: s(CARD_HEIGHT)},
    white: {color: colors.white},

    content: {
      flex: 1,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      paddingHorizontal: s(20),
    },
    who: {flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: s(10)},
    disc: {
      width: s(46),
      height: s(46),
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: s(2),
      borderColor: 'rgba(255, 255, 255, 0.72)',
      borderRadius: s(23),
      backgroundColor: '#6e56ff',
      overflow: 'hidden',
    },
    names: {height: s(28), flexShrink: 1, justifyContent: 'space-between'},

    mascot: {position: 'absolute', bottom: s(-15), left: s(20), width: s(56), height: s(88)},
    hi: {position: 'absolute', bottom: s(-15 + 88 - 8 - 22), left: s(20 + 44), width: s(24), height: s(22)},
    signIn: {alignSelf: 'flex-start', alignItems: 'center', marginLeft: s(76)},
    button: {
      width: s(80),
      height: s(28),
      alignItems: 'center',
      justifyContent: 'center',
      marginTop: s(12),
      borderRadius: s(14),
      backgroundColor: colors.white,
    },
    caption: {color: '#6468f0'},
    note: {marginTop: s(5), textAlign: 'center', color: colors.white},
  });
