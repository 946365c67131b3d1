import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {isEmptyObject} from 'es-toolkit';
import {GLOBAL} from '#/common/Global';
import {scaleSize_portrait as scale, useStyleSheet} from '#/common/ScreenUtils';
import {H18} from '#/component';
import {ClosePicture} from '#/component/ClosePicture';
import type {PopupViewProps} from '#/data/types/popup';
import {toast} from '#/managers/ToastManager';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {navigationHandlers} from '#/service/H5Module/navigation';
import {byLang} from '#/utils';
import {logFailure} from '#/utils/logFailure';
import {DimLayer} from '../notice/DimLayer';
import {PillButton} from '../notice/PillButton';
import {useFirstPress} from '../notice/useFirstPress';

/** Opens the success page only for a granted course, and not if the kid has opened another screen in the meantime. */
async function claimDemoCourse() {
  const isSameUser = DataDB.userStamp();
  const screen = GLOBAL.currentScreen;
  const reply = await FunService.getInstance().demoCourseReceive();
  if (!isSameUser()) return;
  // A failed request returns an empty reply; a second claim returns one with neither `data` nor `error`.
  if (reply.error || isEmptyObject(reply)) toast(Strings.toast_network_error);
  else if (reply.data !== 'ok') toast(byLang('你已经领取过啦', 'You have this course already'));
  else if (GLOBAL.currentScreen !== screen) toast(byLang('领课成功', 'Course added'));
  else navigationHandlers.jump2GetLessonSuccess();
}

/** Offers a free demo lesson. */
export function DemoCourse({hide, hideRootPop}: PopupViewProps<'DemoCourse'>) {
  const styles = useStyleSheet(makeStyles);
  const first = useFirstPress();
  const claim = first(() => {
    AnalyticsModule.click('demoCoursePopUp_click');
    hideRootPop();
    void logFailure('The claim of the demo course', claimDemoCourse);
  });
  return (
    <DimLayer color="rgba(51, 51, 51, 0.7)">
      <View style={styles.board}>
        <Image source={Images.GET_LESSON.VIEW_IMG_BOARD.source} resizeMode="contain" style={styles.picture} />
        <View style={styles.lines}>
          <H18 style={styles.line}>{byLang('10分钟游戏化练习', '10 minutes of playful practice')}</H18>
          <H18 style={styles.line}>{byLang('深度掌握一个计算知识', 'to master one maths skill')}</H18>
        </View>
        <PillButton
          label={byLang('免费领取', 'Get it free')}
          color="rgb(253, 64, 64)"
          width={260}
          height={49}
          fontSize={22}
          isBold
          onPress={claim}
        />
      </View>
      <ClosePicture picture={Images.GET_LESSON.CLOSE_ICON} onPress={first(hide)} />
    </DimLayer>
  );
}

function makeStyles() {
  const size = {width: scale(343), height: scale(319)};
  return StyleSheet.create({
    board: {...size, alignItems: 'center', marginBottom: scale(25)},
    picture: {...size, position: 'absolute'},
    lines: {alignItems: 'center', gap: scale(5), marginTop: scale(140), marginBottom: scale(25)},
    line: {lineHeight: scale(25), fontWeight: 'bold', color: 'rgb(51, 51, 51)'},
  });
}
