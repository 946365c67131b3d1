import React, {useState} from 'react';
import {View} from 'react-native';
import {GRADE_MAP, GRADE_MAP_EN} from '#/common/Constants';
import {GLOBAL} from '#/common/Global';
import {isPad, useStyleSheet} from '#/common/ScreenUtils';
import {HBase} from '#/component/StyledText/HBase';
import {useInitialSafeAreaInsets} from '#/hooks/CommonHooks';
import {HapticFeedbackTypes, HapticFeedbackUtils} from '#/utils/HapticFeedbackUtils';
import {followUpOf, getQuestions, reportAnswer, type Grade, type ToNextPage} from '../answers';
import {gradePageStyle, insetPadding, lengthsFor} from '../style/gradePageStyle';
import {Companion} from './Companion';
import {Entrance} from './Entrance';
import {GradeHeading} from './GradeHeading';
import {NextButton} from './NextButton';
import {ScrollPicker} from './ScrollPicker';

type Props = {toNextPage: ToNextPage; selectGrade: (text: string, index: number) => void; isLandscape: boolean};

const defaultGradeIndex = () =>
  (GLOBAL.shortLang === 'zh' ? GRADE_MAP : GRADE_MAP_EN).indexOf(GLOBAL.defaultChildGrade);
const gradeAt = (text: string | undefined, index: number) => (text === undefined ? undefined : {text, index});

/** Asks for the kid's grade. */
export function SecondQuestion({toNextPage, selectGrade, isLandscape}: Props) {
  const [, question] = getQuestions();
  const [defaultIndex] = useState(defaultGradeIndex);
  const [held, setHeld] = useState(gradeAt(question?.options[defaultIndex], defaultIndex));
  const insets = useInitialSafeAreaInsets();
  const styles = useStyleSheet(isLandscape ? makeLandscapeStyles : makePortraitStyles);
  if (!question) return null;

  const confirm = (grade: Grade) => {
    HapticFeedbackUtils.triggerOnPlatform(HapticFeedbackTypes.LIGHT);
    selectGrade(grade.text, grade.index);
    reportAnswer(question.topic, grade.text, question.options);
    if (followUpOf(grade)) toNextPage(isPad ? 0 : 1, true);
    else toNextPage(0, false);
  };

  return (
    <View style={[styles.page, insetPadding(isLandscape, insets)]}>
      <GradeHeading topic={question.topic} look={styles} />
      <Entrance order={1}>
        <HBase style={styles.title}>{question.title}</HBase>
      </Entrance>
      <Entrance order={2}>
        <ScrollPicker
          dataSource={question.options}
          selectedIndex={defaultIndex}
          setAge={text => setHeld(gradeAt(text, defaultIndex))}
          onValueChange={(text, index) => setHeld({text, index})}
          onTurn={(text, index) => setHeld({text, index})}
          isLandscape={isLandscape}
          accessibilityLabel={question.topic}
          style={styles.wheel}
        />
      </Entrance>
      <NextButton look={styles.next} disabled={!held} onPress={() => held && confirm(held)} />
      <Companion who="rabbit" answer={held?.text} />
    </View>
  );
}

const makePortraitStyles = () => stylesFor(false);
const makeLandscapeStyles = () => stylesFor(true);

function stylesFor(isLandscape: boolean) {
  const {box, font} = lengthsFor(isLandscape);
  return {
    ...gradePageStyle(isLandscape),
    title: {
      width: box(240, 240),
      fontSize: font(15, 20),
      lineHeight: font(20, 26),
      opacity: 0.6,
      textAlign: 'center',
    },
    wheel: {width: box(250, 220), height: box(190, 190), marginTop: box(60, -10)},
  } as const;
}
