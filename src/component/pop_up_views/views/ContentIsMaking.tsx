import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {scaleSize_portrait as scale, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H17, H20} from '#/component';
import {textOf} from '#/component/DataElement/fields';
import {CustomizeModal} from '#/component/CustomizeModal';
import type {PopupViewProps} from '#/data/types/popup';
import {StoreManager} from '#/managers/StoreManager';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';
import {PillButton} from '../notice/PillButton';

/** The kid's school year: grade id 21 is the first one. */
const ownGrade = () => Math.max(1, Math.floor(StoreManager.getInstance().getGradeId() / 10) - 1);

/** Reports that the exercises of a grade are not ready yet: the kid's own grade, unless `data` names another. */
export function ContentIsMaking({data, hide}: PopupViewProps<'ContentIsMaking'>) {
  const styles = useStyleSheet(makeStyles);
  const grade = textOf(data?.gradeIndex) || ownGrade();
  return (
    <CustomizeModal visible isFitted onRequestClose={hide}>
      <View style={styles.card}>
        <H20 style={styles.title}>{Strings.formatString(Strings.warn_make_grade_exercise, grade)}</H20>
        <H17 style={styles.text}>{Strings.warn_enjoy_game}</H17>
        <Image source={Images.WARN_POPUP.GRADE_MAKING_RABBIT.source} style={styles.picture} />
        <PillButton
          label={Strings.warn_ok}
          color={colors.yellow}
          width={255}
          height={49}
          radius={17}
          fontSize={18}
          activeScale={1}
          onPress={hide}
        />
      </View>
    </CustomizeModal>
  );
}

function makeStyles() {
  const {width, height} = Images.WARN_POPUP.GRADE_MAKING_RABBIT;
  return StyleSheet.create({
    card: {
      width: scale(315),
      alignItems: 'center',
      paddingTop: scale(41),
      paddingBottom: scale(22),
      borderRadius: scale(20),
      backgroundColor: colors.white,
    },
    title: {marginHorizontal: scale(30), textAlign: 'center', color: '#000'},
    text: {marginTop: scale(20), marginHorizontal: scale(30), textAlign: 'center', color: 'rgba(0, 0, 0, 0.8)'},
    picture: {width: scale(width), height: scale(height), marginTop: scale(30), marginBottom: scale(23)},
  });
}
