import React from 'react';
import {Image, Pressable, StyleSheet, View} from 'react-native';
import {settings} from '../../../../common/settings';
import {APP_SCHEME} from '#/common/Constants';
import {scaleSize_portrait as scale, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H15, H17} from '#/component';
import {ClosePicture} from '#/component/ClosePicture';
import {CustomizeModal} from '#/component/CustomizeModal';
import type {PopupViewProps} from '#/data/types/popup';
import {Images} from '#/resource/Images';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {UrlNavigationService} from '#/service/UrlNavigationService';
import {PillButton} from '../notice/PillButton';
import {useFirstPress} from '../notice/useFirstPress';

const survey = () => JSON.stringify({host: 'webview', url: `https://${settings.surveyHost}/survey`});

/** Invites the parent to a survey. Both builds show the same Chinese texts. */
export function ParticipateQsnnaire({hide, hideRootPop, data}: PopupViewProps<'ParticipateQsnnaire'>) {
  const styles = useStyleSheet(makeStyles);
  const first = useFirstPress();
  const {course_id, lesson_id} = data;
  const click = (eventName: string, eventDetail: string) =>
    AnalyticsModule.clickEvent({eventName, eventDetail, extraDetail: {course_id, lesson_id}});
  const _hide = (eventDetail: string) =>
    first(() => {
      click('Close_Participate_Questionnaire', eventDetail);
      hide();
    });
  const _jump2Web = first(() => {
    click('Participate_Questionnaire', 'start_now');
    hideRootPop();
    void UrlNavigationService.getInstance().handleUrl(`${APP_SCHEME}://stack?para=${survey()}`);
  });

  return (
    <CustomizeModal visible onRequestClose={hide}>
      <View style={styles.card}>
        <Pressable accessible={false} style={StyleSheet.absoluteFill} onPress={_hide('Blank_Area')} />
        <Image source={Images.COMPONENT.GIFT.source} style={styles.gift} />
        <H17 style={styles.title}>有奖小调研</H17>
        <H15 style={styles.text}>{'为改善学习体验，诚邀您填写问卷，\n完成就有机会获得奖品噢！'}</H15>
        <PillButton
          label="立即开始"
          color={colors.yellow}
          width={205}
          height={50}
          fontSize={17}
          activeScale={0.99}
          onPress={_jump2Web}
        />
      </View>
      <ClosePicture picture={Images.SIGN.CLOSE} style={styles.close} onPress={_hide('Close_Button')} />
    </CustomizeModal>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    card: {
      width: scale(305),
      height: scale(250),
      alignItems: 'center',
      borderRadius: scale(20),
      backgroundColor: colors.white,
    },
    gift: {position: 'absolute', top: -scale(30), width: scale(92), height: scale(60)},
    title: {marginTop: scale(58), color: colors.ink},
    text: {
      marginTop: scale(16),
      marginBottom: scale(36),
      lineHeight: scale(23),
      textAlign: 'center',
      color: colors.body,
    },
    close: {marginTop: scale(15)},
  });
