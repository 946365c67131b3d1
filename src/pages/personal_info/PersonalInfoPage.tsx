import React from 'react';
import {StyleSheet, View} from 'react-native';
import {GLOBAL} from '#/common/Global';
import {isHdMode, scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {TouchableScale} from '#/component';
import {CurrentAvatarView} from '#/component/AvatarView';
import {Glyph} from '#/component/Glyph';
import {Meadow} from '#/component/Meadow';
import {NavHeader} from '#/component/NavHeader';
import {PageContent} from '#/component/PageContent';
import {HBase} from '#/component/StyledText/HBase';
import {goToLogin} from '#/flows/loginRoad';
import {useKorinId} from '#/hooks/useKorinId';
import {useAccountInfo} from '#/managers/ApolloManager/hooks';
import {useGradeLabel} from '#/managers/KnowledgeManager/useGradeLabel';
import {PageRoot} from '#/pages/PageRoot';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {useAppSelector} from '#/state/AppStore';
import {readyNavigator} from '#/utils/NavigationUtils';

function jump2NamePage() {
  AnalyticsModule.click('Personal_UserName');
  readyNavigator()?.navigate('UserName');
}

function jump2GradePage() {
  AnalyticsModule.click('Personal_Grade');
  readyNavigator()?.navigate('Grade');
}

function jump2LoginPage() {
  AnalyticsModule.click('login');
  goToLogin();
}

/** The current kid's profile. Each row opens the page for changing it. */
export function PersonalInfoPageContainer() {
  const name = useAppSelector(({user}) => user.user_name);
  const isRegistered = useAppSelector(({user}) => user.is_registered_user);
  const grade = useGradeLabel();
  const {id, copy} = useKorinId();
  const phone = useAccountInfo().data?.account?.phone;
  const styles = useStyleSheet(makeStyles);

  const createRow = (title: string, action?: () => void, note?: string | null, hideArrow = false) => (
    <TouchableScale
      accessibilityRole={action && 'button'}
      disabled={!action}
      activeOpacity={0.7}
      style={styles.row}
      onPress={action}
    >
      <HBase style={styles.rowTitle}>{title}</HBase>
      {Boolean(note) && (
        <HBase numberOfLines={1} style={styles.note}>
          {note}
        </HBase>
      )}
      {!hideArrow && <Glyph name="right" size={scaleSize(18)} color={colors.line} />}
    </TouchableScale>
  );

  return (
    <PageRoot
      style={styles.page}
      background={<Meadow column={scaleSize(375)} />}
      titleBar={<NavHeader docFlow tintColor="black" bgColor={colors.paper} title={Strings.person_info} />}
    >
      <PageContent contentContainerStyle={styles.column}>
        <View style={styles.head}>
          <View style={styles.disc}>
            <CurrentAvatarView style={styles.avatar} />
          </View>
          <View style={styles.idLine}>
            <HBase selectable style={styles.id}>
              {Strings.personal_korin_id + id}
            </HBase>
            <TouchableScale activeScale={0.95} style={styles.copy} onPress={copy}>
              <HBase style={styles.copyText}>{Strings.personal_copy}</HBase>
            </TouchableScale>
          </View>
        </View>
        <View style={styles.rows}>
          {createRow(Strings.person_my_name, jump2NamePage, name)}
          {createRow(Strings.grade, jump2GradePage, grade)}
          {GLOBAL.shortLang === 'zh' &&
            (isRegistered
              ? createRow(Strings.login, undefined, phone, true)
              : createRow(Strings.login, jump2LoginPage, Strings.info_login_user))}
        </View>
      </PageContent>
    </PageRoot>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    page: {backgroundColor: colors.paper},
    column: {gap: scaleSize(20), padding: scaleSize(16)},
    head: {alignItems: 'center', gap: scaleSize(14)},
    disc: {
      width: scaleSize(104, 92),
      height: scaleSize(104, 92),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: scaleSize(52, 46),
      backgroundColor: '#ffe59a',
    },
    avatar: {transform: [{scale: scaleSize(isHdMode() ? 0.6 : 0.7)}]},
    idLine: {flexDirection: 'row', alignItems: 'center', gap: scaleSize(8)},
    id: {fontSize: scaleSize(15), lineHeight: scaleSize(20), color: colors.mute},
    copy: {
      paddingVertical: scaleSize(5),
      paddingHorizontal: scaleSize(12),
      borderRadius: scaleSize(14),
      backgroundColor: '#ece7ff',
    },
    copyText: {fontSize: scaleSize(13), lineHeight: scaleSize(17), color: colors.violet},
    rows: {paddingHorizontal: scaleSize(18), borderRadius: scaleSize(20), backgroundColor: colors.white},
    row: {
      minHeight: scaleSize(60),
      flexDirection: 'row',
      alignItems: 'center',
      gap: scaleSize(6),
      borderBottomWidth: scaleSize(1),
      borderColor: 'rgba(31, 39, 62, 0.07)',
    },
    rowTitle: {flexGrow: 1, fontSize: scaleSize(17), lineHeight: scaleSize(23), color: colors.ink},
    note: {flexShrink: 1, fontSize: scaleSize(15), lineHeight: scaleSize(20), color: colors.mute},
  });
