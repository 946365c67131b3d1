/*
 * Lays out the picture that is shared for a report: the common head, the first few skills and a
 * foot with download tips and a QR code. The report's owner holds the ref and captures the view
 * with the size from posterSize, which the view also uses for itself, so the picture and the
 * layout agree. Nothing here reacts to touches.
 */
import React, {type Ref} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {isPad, isSmallScreenPhone, scaleSize_portrait_real as scale, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H14} from '#/component/StyledText';
import {QrCode} from '#/component/QrCode';
import {posterLink} from '#/component/share/views/posterLink';
import {reportRatio} from '#/component/share/views/PosterPreview';
import {ShareConfigKey} from '#/data/Enumerations';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';
import {useAppSelector} from '#/state/AppStore';
import {ReportHead, TitleRow} from './ReportHead';
import type {SectionReport} from './rules';
import {Skill, SKILLS_WIDTH} from './Skill';
import {SKY} from './Sky';

/**
 * Side of the QR code, in design units.
 */
const CODE = 88;

/** In points. The share sheet shows it in this shape. */
export function posterSize() {
  // The height follows from the ratio of width to height: at a ratio of 0.5, a width of 375 would
  // give a height of 750.
  const width = scale(isPad ? 500 : 375);
  return {width, height: width / reportRatio()};
}

/** The report as a picture to share, laid out beside the screen so that it can be captured at any time. */
export function Poster({report, ref}: {report: SectionReport; ref: Ref<View>}) {
  const styles = useStyleSheet(makeStyles);
  const isChinese = useAppSelector(({devices}) => devices.isChinese);
  const {DOWNLOAD_TIPS_ZH, DOWNLOAD_TIPS_EN, ICON_MORE} = Images.LEARNING_REPORT;
  const size = posterSize();
  const tips = isChinese ? DOWNLOAD_TIPS_ZH : DOWNLOAD_TIPS_EN;
  // Without collapsable={false} Android may flatten this view away, and the ref would have nothing
  // to capture. It is hidden from screen readers because the same report is already on screen. The
  // height is fixed, so the skills are cut to four, or to two on a small phone, which makes two
  // rows or one.
  return (
    <View ref={ref} collapsable={false} aria-hidden style={[styles.poster, size]}>
      <ReportHead report={report} width={size.width} isPicture />
      <View style={styles.skills}>
        <TitleRow text={Strings.learning_report_have_mastered} />
        <View style={styles.cells}>
          {report.problemSets.slice(0, isSmallScreenPhone ? 2 : 4).map((set, index) => (
            <Skill key={set.node_id} set={set} index={index} />
          ))}
        </View>
        <View style={styles.more}>
          <H14 style={styles.moreText}>{Strings.learning_report_more_skills}</H14>
          <Image source={ICON_MORE.source} style={{width: scale(ICON_MORE.width), height: scale(ICON_MORE.height)}} />
        </View>
      </View>
      <View style={styles.foot}>
        <Image source={tips.source} style={{width: scale(tips.width), height: scale(tips.height)}} />
        <QrCode
          value={posterLink('learning_report', ShareConfigKey.STUDY_REPORT)}
          size={scale(CODE)}
          logo={Images.SHARE_POSTER.QR_CODE_LOGO.source}
        />
      </View>
    </View>
  );
}

/**
 * The percentage refers to the parent's width, so the poster begins exactly at the right edge on
 * any screen. It needs a background of its own, since the sky behind the report is a different
 * view and would be missing from the picture.
 */
const makeStyles = () =>
  StyleSheet.create({
    poster: {
      position: 'absolute',
      top: 0,
      left: '100%',
      alignItems: 'center',
      justifyContent: 'space-between',
      paddingBottom: scale(12),
      backgroundColor: SKY,
      pointerEvents: 'none',
    },
    skills: {width: scale(SKILLS_WIDTH)},
    cells: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', marginTop: scale(8)},
    more: {flexDirection: 'row', alignItems: 'center', alignSelf: 'center', gap: scale(5)},
    moreText: {color: colors.ink},
    foot: {
      width: scale(SKILLS_WIDTH),
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-evenly',
      paddingVertical: scale(10),
      borderRadius: scale(18),
      backgroundColor: colors.white,
    },
  });
