import React, {useState} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {GRADE_MAP} from '#/common/Constants';
import {isPad, scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {HBase} from '#/component/StyledText/HBase';
import {EXP_GROUPS} from '#/data/Enumerations';
import type {KnowledgeOption} from '#/data/types/account';
import {useInitialSafeAreaInsets} from '#/hooks/CommonHooks';
import {pictures} from '#/resource/generated';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {byLang} from '#/utils';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {getQuestions, isInGroup, reportAnswer, type ToNextPage} from '../answers';
import {UNSURE, withRecommended, withUnsureOption} from '../knowledge';
import {listPageStyle, listUnit} from '../style/listPageStyle';
import {Companion} from './Companion';
import {Entrance} from './Entrance';
import {NextButton} from './NextButton';
import {OptionList, OptionRow} from './OptionList';

/** Asks a school kid which topic to begin with, and stores its level as the recommended one for the grade. */
export function KnowledgePoints({gradeIndex, toNextPage}: {gradeIndex: number; toNextPage: ToNextPage}) {
  const [, , , question] = getQuestions();
  // Stored as text, because the server's list may still replace the current one.
  const [answer, setAnswer] = useState<string>();
  const {top} = useInitialSafeAreaInsets();
  const styles = useStyleSheet(makeStyles);
  if (!question) return null;

  const gradeId = GRADE_MAP[gradeIndex]!;
  const all = question.options[gradeIndex] ?? [];
  const shown = isInGroup(EXP_GROUPS.BEGINNER_QUESTION_SELECT_SKILL_PIN)
    ? withUnsureOption(all, LocalStorageHelper.childLevelRecommend, gradeId)
    : all;
  const hasBadges = isInGroup(EXP_GROUPS.BEGINNER_QUESTION_SELECT_SKILL);
  const chosen = shown.find(({option}) => option === answer);

  const confirm = ({option, level_id}: KnowledgeOption) => {
    AnalyticsModule.clickEvent({eventName: 'beginner-questions-confirm-knowledgepoints', eventDetail: option});
    reportAnswer(question.topic, option, shown);
    LocalStorageHelper.childLevelRecommend = withRecommended(LocalStorageHelper.childLevelRecommend, gradeId, level_id);
    toNextPage(0, false);
  };

  function row({option, label}: KnowledgeOption) {
    const text = [styles.text, styles.answer, option === answer && styles.selectedText];
    return (
      <OptionRow
        key={option}
        look={styles.option}
        isSelected={option === answer}
        sensorsdataparams={{$element_id: 'beginner-questions-select-knowledgepoints', $element_content: option}}
        onPress={() => setAnswer(option)}
      >
        <HBase numberOfLines={2} style={text}>
          {option === UNSURE ? byLang('不确定', 'Not sure') : option}
        </HBase>
        {option === UNSURE && <HBase style={[text, styles.note]}>{byLang('（系统推荐）', '(choose for me)')}</HBase>}
        {hasBadges && Boolean(label) && (
          <View style={styles.badge}>
            <HBase style={styles.label}>{label}</HBase>
          </View>
        )}
      </OptionRow>
    );
  }

  return (
    <View style={[styles.page, {paddingTop: top}]}>
      <Entrance style={styles.heading}>
        <Image source={pictures.novice_rabbit_badge.source} style={styles.picture} />
        <HBase accessibilityRole="header" style={styles.topic}>
          {question.topic}
        </HBase>
      </Entrance>
      <OptionList look={styles.option} above={listUnit(36)}>
        {shown.map(row)}
      </OptionList>
      <NextButton look={styles.next} disabled={!chosen} onPress={() => chosen && confirm(chosen)} />
      <Companion who="red" answer={chosen?.option} />
    </View>
  );
}

const makeStyles = () => ({
  ...listPageStyle(),
  ...StyleSheet.create({
    heading: {alignItems: 'center', marginTop: listUnit(isPad ? 60 : 40)},
    picture: {width: listUnit(60), height: listUnit(60), marginBottom: listUnit(8)},
    answer: {paddingHorizontal: listUnit(14), textAlign: 'center'},
    note: {fontSize: listUnit(10), lineHeight: listUnit(12), marginTop: listUnit(5)},
    badge: {
      position: 'absolute',
      top: -scaleSize(10) - listUnit(2),
      right: -listUnit(2),
      height: scaleSize(17),
      justifyContent: 'center',
      paddingHorizontal: scaleSize(9),
      borderRadius: scaleSize(8),
      borderBottomLeftRadius: 0,
      backgroundColor: 'rgb(254,202,46)',
    },
    label: {fontSize: scaleSize(11), color: colors.white, textShadowColor: '#b86e00', textShadowRadius: 2},
  }),
});
