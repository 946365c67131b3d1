import React, {useState} from 'react';
import {View} from 'react-native';
import {useStyleSheet} from '#/common/ScreenUtils';
import {HBase} from '#/component/StyledText/HBase';
import {useInitialSafeAreaInsets} from '#/hooks/CommonHooks';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {HapticFeedbackTypes, HapticFeedbackUtils} from '#/utils/HapticFeedbackUtils';
import {getQuestions, reportAnswer} from '../answers';
import {insetPadding} from '../style/gradePageStyle';
import {makeLandscapeStyles, makePortraitStyles} from '../style/KindergartenDetailGradeInfoStyle';
import {Companion} from './Companion';
import {GradeHeading} from './GradeHeading';
import {NextButton} from './NextButton';
import {OptionList, OptionRow} from './OptionList';

type Props = {
  toNextPage: () => void;
  /** Called with each new choice and `curIndex`. */
  setItemAnswer: (answer: string, curIndex: number) => void;
  curIndex: number;
  isLandscape: boolean;
};

/** Asks for the kid's year in kindergarten. */
export function KindergartenDetailGradeInfo({toNextPage, setItemAnswer, curIndex, isLandscape}: Props) {
  const [, , question] = getQuestions();
  const [year, setYear] = useState(-1);
  const insets = useInitialSafeAreaInsets();
  const styles = useStyleSheet(isLandscape ? makeLandscapeStyles : makePortraitStyles);
  if (!question) return null;
  const answer = question.options[year];

  function choose(text: string, index: number) {
    setYear(index);
    if (index !== year) setItemAnswer(text, curIndex);
  }

  const confirm = (text: string) => {
    store.dispatch(updateUser({grade_11_index: year}));
    HapticFeedbackUtils.triggerOnPlatform(HapticFeedbackTypes.LIGHT);
    reportAnswer(question.topic, text, question.options);
    toNextPage();
  };

  return (
    <View style={[styles.page, insetPadding(isLandscape, insets)]}>
      <GradeHeading topic={question.topic} look={styles} />
      <OptionList look={styles.option} above={styles.aboveOptions}>
        {question.options.map((text, index) => (
          <OptionRow key={text} look={styles.option} isSelected={index === year} onPress={() => choose(text, index)}>
            <HBase style={[styles.text, index === year && styles.selectedText]}>{text}</HBase>
          </OptionRow>
        ))}
      </OptionList>
      <NextButton look={styles.next} disabled={!answer} onPress={() => answer && confirm(answer)} />
      <Companion who="rabbit" answer={answer} />
    </View>
  );
}
