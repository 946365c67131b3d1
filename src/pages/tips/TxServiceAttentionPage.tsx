import React, {useEffect, useSyncExternalStore} from 'react';
import {ActivityIndicator, Image, StyleSheet, View} from 'react-native';
import {NetworkStatus} from '@apollo/client';
import Clipboard from '@react-native-clipboard/clipboard';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {scaleSize_portrait as scale, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H12, H14, H16, H20} from '#/component';
import {NavHeader} from '#/component/NavHeader';
import {PageContent} from '#/component/PageContent';
import {SolidButton} from '#/component/SolidButton';
import {useRequest} from '#/hooks/useRequest';
import {ApolloManager} from '#/managers/ApolloManager';
import {BindOfficialAccountManager} from '#/managers/BindOfficialAccountManager';
import {PageRoot} from '#/pages/PageRoot';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';
import {WeChatService} from '#/service/WeChatService';
import {useAppSelector} from '#/state/AppStore';
import {byLang} from '#/utils';
import {logFailure} from '#/utils/logFailure';

const {RABBIT_SERVICE, SERVICE_GUIDE, BOTTOM_BG} = Images.SERVICE_ATTENTION;
const manager = () => BindOfficialAccountManager.getInstance();

function copyInviteCode() {
  const code = manager().getBindCode();
  if (!code) return;
  Clipboard.setString(code);
  void logFailure('Opening WeChat', () => WeChatService.getInstance().openWXApp());
}

function useBindCode() {
  // Requests the code if it is not known yet.
  useEffect(() => void manager().getBindCode(), []);
  return useSyncExternalStore(manager().watchBindCode, () => manager().bindCode ?? '');
}

function Step({badge, text}: {badge: string; text: string}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={styles.step}>
      <View style={styles.badge}>
        <H12 style={styles.badgeText}>{badge}</H12>
      </View>
      <H14 style={styles.stepText}>{text}</H14>
    </View>
  );
}

const fetchQrCode = () => ApolloManager.getInstance().bindOffiaccountQrCode();

/** For parents who have WeChat on another phone. */
function ScannableCode() {
  const styles = useStyleSheet(makeStyles);
  const {networkStatus} = useRequest(fetchQrCode, []);
  const uri = useAppSelector(({user}) => user.bindOffiaccountQrCode?.qr_code_url);
  if (uri) return <Image source={{uri}} accessibilityLabel={byLang('二维码', 'QR code')} style={styles.qrCode} />;
  return networkStatus === NetworkStatus.loading && <ActivityIndicator color={colors.mute} style={styles.qrCode} />;
}

/** Directs parents to the app's service account in WeChat, to which they send the code from this page. */
export function TxServiceAttentionPageContainer() {
  const styles = useStyleSheet(makeStyles);
  const {top, bottom} = useSafeAreaInsets();
  const code = useBindCode();
  const gains = [Strings.invite_des1, Strings.invite_des2, Strings.invite_des3, Strings.invite_des4];
  return (
    <PageRoot
      titleBar={<NavHeader tintColor="black" zIndex={1} />}
      background={<Image source={BOTTOM_BG.source} resizeMode="cover" style={styles.hills} />}
      style={styles.page}
    >
      <PageContent scale={scale} showsVerticalScrollIndicator={false} contentContainerStyle={styles.column}>
        <H20 accessibilityRole="header" style={[styles.title, {marginTop: Math.max(top, 20)}]}>
          {Strings.invite_header_title}
        </H20>
        <View style={styles.introduction}>
          <View style={styles.gains}>
            {gains.map(gain => (
              <View key={gain} style={styles.gain}>
                <H12 style={styles.gainText}>{gain}</H12>
              </View>
            ))}
          </View>
          <Image source={RABBIT_SERVICE.source} style={styles.rabbit} />
        </View>
        <View style={styles.box}>
          <View style={styles.boxHeader}>
            <H16 style={styles.boxTitle}>{Strings.invite_title}</H16>
          </View>
          <Step badge={Strings.invite_step_1} text={Strings.invite_step1_content} />
          <Image source={SERVICE_GUIDE.source} style={styles.guide} />
          <Step badge={Strings.invite_step_2} text={Strings.invite_step2_content} />
          <ScannableCode />
        </View>
      </PageContent>
      <View style={[styles.bar, {paddingBottom: scale(14) + bottom}]}>
        <View style={styles.barRow}>
          <View style={styles.code}>
            <H14 style={styles.codeLabel}>{Strings.invite_code_msg}</H14>
            <H20 selectable numberOfLines={1} adjustsFontSizeToFit style={styles.codeText}>
              {code}
            </H20>
          </View>
          <SolidButton
            width={scale(140)}
            height={scale(47)}
            offetY={scale(4)}
            foregroundColor={colors.yellow}
            backgroundColor={colors.yellowEdge}
            text={Strings.invite_code_copy}
            textStyle={styles.copy}
            onPress={copyInviteCode}
          />
        </View>
      </View>
    </PageRoot>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    page: {backgroundColor: '#d8ecff'},
    hills: {position: 'absolute', left: 0, right: 0, bottom: 0, width: '100%', height: scale(200)},
    // Leaves room for the header above, and for the bar below.
    column: {paddingTop: scale(10), paddingHorizontal: scale(16), paddingBottom: scale(100)},
    title: {lineHeight: scale(30), textAlign: 'center', color: colors.ink},
    introduction: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: scale(28)},
    gains: {gap: scale(8)},
    gain: {
      paddingHorizontal: scale(14),
      paddingVertical: scale(5),
      borderWidth: 1,
      borderColor: colors.sky,
      borderRadius: scale(15),
      backgroundColor: colors.white,
    },
    gainText: {lineHeight: scale(17), textAlign: 'center', color: '#1d5fa8'},
    rabbit: {width: scale(150), height: scale(150)},
    box: {
      alignItems: 'center',
      gap: scale(14),
      paddingBottom: scale(20),
      borderRadius: scale(20),
      backgroundColor: colors.white,
    },
    boxHeader: {
      alignSelf: 'stretch',
      paddingVertical: scale(11),
      borderTopLeftRadius: scale(20),
      borderTopRightRadius: scale(20),
      backgroundColor: '#fff1bd',
    },
    boxTitle: {lineHeight: scale(22), textAlign: 'center', color: colors.ink},
    step: {
      alignSelf: 'stretch',
      flexDirection: 'row',
      alignItems: 'center',
      gap: scale(10),
      paddingHorizontal: scale(21),
    },
    badge: {
      paddingHorizontal: scale(10),
      paddingVertical: scale(3),
      borderRadius: scale(12),
      backgroundColor: colors.violet,
    },
    badgeText: {lineHeight: scale(18), color: colors.white},
    stepText: {flex: 1, lineHeight: scale(20), color: colors.body},
    guide: {width: scale(300), height: scale(200), borderRadius: scale(18)},
    qrCode: {width: scale(140), height: scale(140)},
    bar: {
      position: 'absolute',
      left: 0,
      right: 0,
      bottom: 0,
      alignItems: 'center',
      paddingTop: scale(14),
      borderTopLeftRadius: scale(20),
      borderTopRightRadius: scale(20),
      backgroundColor: colors.white,
      boxShadow: `0 ${-scale(4)}px ${scale(16)}px rgba(31, 39, 62, 0.1)`,
    },
    barRow: {
      width: scale(375),
      maxWidth: '100%',
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      gap: scale(12),
      paddingHorizontal: scale(24),
    },
    code: {flexShrink: 1, gap: scale(2)},
    codeLabel: {lineHeight: scale(18), color: colors.mute},
    codeText: {minHeight: scale(28), lineHeight: scale(28), color: colors.ink},
    copy: {fontSize: scale(byLang(15, 12)), color: colors.ink},
  });
