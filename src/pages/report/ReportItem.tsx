import React, {memo} from 'react';
import {Image, StyleSheet, View, type ImageStyle, type StyleProp, type TextStyle, type ViewStyle} from 'react-native';
import {FONTS_NAME} from '#/common/Constants';
import {scaleSize_landscape, scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H10, H12, H13, H15} from '#/component';
import {ResourceImage} from '#/component/DefaultImage';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScaleGesture} from '#/component/TouchableScaleGesture';
import {ReportItemType} from '#/data/DataType';
import type {LessonGrade} from '#/data/types/course';
import type {StudyReportItem} from '#/data/types/reports';
import {Strings} from '#/resource/Strings';
import {byLang} from '#/utils';
import {formatVideoDuration} from '#/utils/Utils';
import {images} from './images';
import {onPressReportItem} from './openReport';

const {CourseUnit, FunPractice} = ReportItemType;

const lesson = {text: {color: 'rgb(97, 176, 255)'}, ground: {backgroundColor: 'rgba(97, 176, 255, 0.1)'}};
const practice = {text: {color: 'rgb(122, 122, 255)'}, ground: {backgroundColor: 'rgba(122, 122, 255, 0.1)'}};

/** Undefined for kinds that this version does not know. */
function tagOf(type: ReportItemType) {
  if (type === FunPractice) return {...practice, label: Strings.growing_practice};
  const isKnown = Object.values(ReportItemType).includes(type);
  return isKnown ? {...lesson, label: Strings.course_page_title} : undefined;
}

const badges: Record<string, (typeof images)['a']> = {
  'A+': images.a_plus,
  A: images.a,
  'B+': images.b_plus,
  B: images.b,
  'B-': images.b_minus,
  C: images.c,
} satisfies Record<LessonGrade, unknown>;

function resultOf({type, core_knowledge_num, accuracy}: StudyReportItem) {
  if (type !== CourseUnit) return [Strings.accuracy, `${(100 * (accuracy || 0)).toFixed(1)}%`];
  // The server's older reports have no count.
  const isCounted = typeof core_knowledge_num === 'number';
  return [Strings.core_knowledge_points, isCounted ? core_knowledge_num + byLang('个', '') : ''];
}

type Props = {data: StudyReportItem; outStyle?: StyleProp<ViewStyle>; figureStyle?: StyleProp<ViewStyle>};

function ReportCard({data, outStyle, figureStyle, isLandscape}: Props & {isLandscape: boolean}) {
  const styles = useStyleSheet(isLandscape ? makeLandscapeStyles : makePortraitStyles);
  const [Place, Label, Tag, Heading] = isLandscape ? [HBase, HBase, HBase, H13] : [H12, H15, H10, H15];
  const {type, icon, label, location, rating, duration} = data;
  const tag = tagOf(type);
  const figures = [resultOf(data), [Strings.duration, formatVideoDuration((duration || 0) % 3600)]];
  return (
    <TouchableScaleGesture
      activeScale={0.99}
      style={[styles.card, outStyle]}
      onPress={() => onPressReportItem(data, isLandscape)}
    >
      <View style={styles.icon}>{icon && <ResourceImage source={icon} style={styles.picture} />}</View>
      <View style={styles.main}>
        <View style={styles.wide}>
          <Place numberOfLines={1} style={styles.place}>
            {(type !== FunPractice && location) || Strings.node_title}
          </Place>
        </View>
        <Label numberOfLines={1} style={styles.label}>
          {label}
        </Label>
        <View style={[styles.tag, tag?.ground]}>
          <Tag style={[styles.tagText, tag?.text]}>{tag?.label}</Tag>
        </View>
      </View>
      {figures.map(([heading, value], i) => (
        <View key={i} style={[styles.figure, i === 1 && styles.lastFigure, figureStyle]}>
          <Place style={styles.place}> </Place>
          <Heading numberOfLines={1} style={styles.heading}>
            {heading}
          </Heading>
          <View style={styles.value}>
            <H10 style={styles.valueText}>{value}</H10>
          </View>
        </View>
      ))}
      <Image source={(badges[rating] ?? images.a_plus).source} style={styles.badge} />
    </TouchableScaleGesture>
  );
}

export const ReportItem = memo(function ReportItem(props: Props) {
  return <ReportCard {...props} isLandscape={false} />;
});
export const LandscapeReportItem = memo(function LandscapeReportItem(props: Props) {
  return <ReportCard {...props} isLandscape />;
});

type Part = 'card' | 'icon' | 'main' | 'wide' | 'tag' | 'figure' | 'lastFigure' | 'value';
type TextPart = 'place' | 'label' | 'tagText' | 'heading' | 'valueText';
type Styles = Record<Part, ViewStyle> & Record<TextPart, TextStyle> & Record<'picture' | 'badge', ImageStyle>;

const card: ViewStyle = {
  flexDirection: 'row',
  justifyContent: 'space-between',
  alignItems: 'center',
  overflow: 'hidden',
  backgroundColor: colors.white,
};

const makePortraitStyles = () => {
  const s = scaleSize_portrait;
  const tag: ViewStyle = {height: s(18), justifyContent: 'center', alignSelf: 'flex-start', borderRadius: s(9)};
  return StyleSheet.create<Styles>({
    card: {...card, width: s(343), height: s(95), paddingLeft: s(10), paddingRight: s(14), borderRadius: s(15)},
    icon: {width: s(75), height: s(75), borderRadius: s(12), overflow: 'hidden', backgroundColor: colors.paper},
    picture: {width: '100%', height: '100%'},
    main: {flex: 1, marginHorizontal: s(10), gap: s(4)},
    // Beside it, the first figure has an empty line.
    wide: {marginRight: s(-67)},
    place: {lineHeight: s(16)},
    label: {lineHeight: s(20), color: colors.ink},
    tag: {...tag, paddingHorizontal: s(8)},
    tagText: {lineHeight: s(14)},
    // Grows with its text.
    figure: {minWidth: s(57), alignItems: 'center', gap: s(4)},
    lastFigure: {alignItems: 'flex-end'},
    heading: {lineHeight: s(20), color: colors.body},
    value: {...tag, alignSelf: 'auto'},
    valueText: {lineHeight: s(14), color: colors.mute},
    badge: {position: 'absolute', top: s(-12), right: 0, width: s(50), height: s(50)},
  });
};

const makeLandscapeStyles = () => {
  const s = scaleSize_landscape;
  const tag: ViewStyle = {height: s(26), justifyContent: 'center', alignSelf: 'flex-start', borderRadius: s(13)};
  const text = (size: number) => ({fontFamily: FONTS_NAME.fzy4jw, fontSize: s(size)});
  return StyleSheet.create<Styles>({
    card: {...card, width: s(824), height: s(130), paddingHorizontal: s(20), borderRadius: s(20)},
    icon: {width: s(90), height: s(90), borderRadius: s(16), overflow: 'hidden', backgroundColor: colors.paper},
    picture: {width: '100%', height: '100%'},
    main: {flex: 1, marginHorizontal: s(18), gap: s(6)},
    wide: {marginRight: s(-120)},
    place: {...text(18), lineHeight: s(24), color: colors.mute},
    label: {...text(20), lineHeight: s(28), color: colors.ink},
    tag: {...tag, paddingHorizontal: s(12)},
    tagText: {...text(14), lineHeight: s(20)},
    figure: {minWidth: s(141), alignItems: 'center', gap: s(6)},
    lastFigure: {},
    heading: {lineHeight: s(28), color: colors.body},
    value: {...tag, alignSelf: 'auto'},
    valueText: {lineHeight: s(20), color: colors.mute},
    badge: {position: 'absolute', top: s(-12), right: 0, width: s(65), height: s(65)},
  });
};
