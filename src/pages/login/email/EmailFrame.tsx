import React, {useState, type ReactNode} from 'react';
import {KeyboardAvoidingView, ScrollView, StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {isHdMode, isPad, scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {FocusAwareStatusBar} from '#/component/FocusAwareStatusBar';
import {Glyph} from '#/component/Glyph';
import {Loading} from '#/component/Loading';
import {MainButton} from '#/component/MainButton';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScale, type TouchableScaleProps} from '#/component/TouchableScale';
import {StoreManager} from '#/managers/StoreManager';
import {Strings} from '#/resource/Strings';
import {byLang} from '#/utils';
import {Balls, PeekingRabbit, Robot} from './Decoration';
import {Field} from './Field';
import {leaveEmail, leavePassword, typeEmail, typePassword} from './formRules';
import {Terms} from './Terms';
import type {EmailForm} from './useEmailForm';

type Props = {
  form: EmailForm;
  /** Ignored in the HD layout, which is always landscape. */
  isLandscape?: boolean;
  title: string;
  subtitle?: string;
  /** The back or close button in the upper left corner. */
  exit: {sign: 'back' | 'close'} & Pick<TouchableScaleProps, 'onPress' | 'sensorsdataparams'>;
  buttonLabel: string;
  aboveButton?: ReactNode;
  belowButton?: ReactNode;
  /** Lies over the page. */
  children?: ReactNode;
};

/** The shared layout of the pages for login and registration by e-mail. */
export function EmailFrame(props: Props) {
  const {form, title, subtitle, buttonLabel, aboveButton, belowButton, children} = props;
  const {sign, ...exit} = props.exit;
  const {values, change, isRegister, isBusy} = form;
  const [isTypingPassword, setTypingPassword] = useState(false);
  const isWide = props.isLandscape || isHdMode();
  const isRoomy = isWide && isPad;
  const styles = useStyleSheet(isRoomy ? makeRoomyStyles : makeStyles);
  const insets = useSafeAreaInsets();
  const top = Math.max(insets.top, scaleSize_portrait(14));
  const uprightPadding = {
    paddingTop: top + scaleSize_portrait(46),
    paddingBottom: insets.bottom + scaleSize_portrait(14),
  };
  const height = isRoomy ? 56 : 48;

  const heading = (
    <View style={isWide && styles.centred}>
      <HBase accessibilityRole="header" numberOfLines={1} style={styles.title}>
        {title}
      </HBase>
      {subtitle && <HBase style={[styles.subtitle, !isWide && styles.besideRobot]}>{subtitle}</HBase>}
    </View>
  );
  const card = (
    <View style={[styles.card, isWide && styles.wideCard]}>
      {isRoomy && <PeekingRabbit />}
      <Field
        kind="email"
        height={height}
        label={isWide ? undefined : Strings.email}
        placeholder={StoreManager.getInstance().isChinese() ? Strings.login_phone_number : Strings.login_email}
        value={values.email}
        hint={values.emailHint && Strings.register_tips_1}
        onChangeText={text => change(old => typeEmail(old, text))}
        onBlur={() => change(leaveEmail)}
      />
      <Field
        kind="password"
        height={height}
        label={isWide ? undefined : Strings.password}
        placeholder={Strings.password}
        autoComplete={isRegister ? 'new-password' : 'current-password'}
        value={values.password}
        hint={values.passwordHint && Strings.register_tips_2}
        onChangeText={text => change(old => typePassword(old, text))}
        onFocus={() => setTypingPassword(true)}
        onBlur={() => {
          setTypingPassword(false);
          change(leavePassword);
        }}
      />
      {aboveButton}
      <MainButton
        label={buttonLabel}
        height={height + 6}
        disabled={!values.canSend || isBusy}
        style={styles.button}
        onPress={form.send}
      />
      {belowButton}
    </View>
  );
  const page = isRegister ? 'register' : 'login';

  return (
    <View style={styles.page}>
      <FocusAwareStatusBar hidden />
      <Balls />
      <KeyboardAvoidingView behavior="padding" style={styles.fill}>
        {/* A tap outside the controls hides the keyboard. */}
        <ScrollView
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={isWide ? styles.wide : [styles.upright, uprightPadding]}
        >
          {isWide ? (
            <>
              <View style={styles.side}>
                {heading}
                <Robot size={isRoomy ? 260 : 130} isShy={isTypingPassword} />
                <Terms page={page} />
              </View>
              {card}
            </>
          ) : (
            <>
              <View style={styles.column}>
                <View style={[styles.head, Boolean(subtitle) && styles.highHead]}>
                  {heading}
                  <Robot size={110} isShy={isTypingPassword} style={styles.standing} />
                </View>
                {card}
              </View>
              <Terms page={page} />
            </>
          )}
        </ScrollView>
      </KeyboardAvoidingView>
      <TouchableScale
        accessibilityLabel={sign === 'back' ? byLang('返回', 'Back') : byLang('关闭', 'Close')}
        activeScale={0.9}
        style={[styles.exit, {top, left: insets.left + scaleSize_portrait(16)}]}
        {...exit}
      >
        <Glyph name={sign} size={scaleSize_portrait(24)} color={colors.white} />
      </TouchableScale>
      {children}
      {isBusy && <Loading />}
    </View>
  );
}

const makeStyles = () => stylesFor(false);
const makeRoomyStyles = () => stylesFor(true);

function stylesFor(isRoomy: boolean) {
  const unit = scaleSize_portrait(1);
  const titleSize = isRoomy ? 38 : 27;
  const subtitleSize = isRoomy ? 18 : 15;
  return StyleSheet.create({
    page: {flex: 1, backgroundColor: '#7445e6'},
    fill: {flex: 1},
    centred: {alignItems: 'center'},
    exit: {
      position: 'absolute',
      padding: 9 * unit,
      borderRadius: 21 * unit,
      backgroundColor: 'rgba(255, 255, 255, 0.2)',
    },
    title: {fontSize: titleSize * unit, lineHeight: 1.35 * titleSize * unit, color: colors.white},
    subtitle: {fontSize: subtitleSize * unit, lineHeight: 1.45 * subtitleSize * unit, color: '#efebff'},
    card: {
      paddingHorizontal: 20 * unit,
      paddingTop: 14 * unit,
      paddingBottom: 18 * unit,
      borderRadius: 24 * unit,
      backgroundColor: colors.white,
      boxShadow: `0 ${6 * unit}px 0 ${colors.mist}`,
    },
    button: {marginTop: 6 * unit},

    upright: {flexGrow: 1, alignItems: 'center'},
    column: {flexGrow: 1, justifyContent: 'center', width: 335 * unit, paddingBottom: 30 * unit},
    head: {height: 104 * unit, justifyContent: 'center', paddingLeft: 6 * unit},
    highHead: {height: 132 * unit, justifyContent: 'flex-start'},
    besideRobot: {maxWidth: 225 * unit},
    standing: {position: 'absolute', right: 0, bottom: -4 * unit},

    wide: {
      flexGrow: 1,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: (isRoomy ? 70 : 16) * unit,
      paddingVertical: (isRoomy ? 60 : 16) * unit,
    },
    side: {
      alignItems: 'center',
      gap: (isRoomy ? 20 : 10) * unit,
      width: (isRoomy ? 340 : 280) * unit,
      marginTop: isRoomy ? 0 : 30 * unit,
    },
    wideCard: isRoomy
      ? {
          width: 400 * unit,
          paddingHorizontal: 32 * unit,
          paddingTop: 36 * unit,
          paddingBottom: 32 * unit,
          gap: 4 * unit,
        }
      : {width: 320 * unit, paddingTop: 22 * unit},
  });
}
