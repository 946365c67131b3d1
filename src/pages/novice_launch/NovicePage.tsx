/*
 * Runs the questionnaire from loading to the home screen. Stored questions are shown first and may
 * be replaced by the server's until an answer is given. Each press goes through `answer`, which
 * records it, and `_onNext` finishes a page, logs it and moves on. The grade from the first page
 * selects the options of later ones, and is applied to the user only after the last page.
 */
import React, {useEffect, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {getIphoneHeaderHeight, scaleSize_portrait as unit, useDimensions} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {FocusAwareStatusBar} from '#/component/FocusAwareStatusBar';
import {BeginnerQuestionType} from '#/data/DataType';
import type {GradeQuestion} from '#/data/types/account';
import {fetchOlderQuestions, readOlderQuestions} from '#/managers/BeginnerQuestionsManager/olderQuestions';
import {GuideHills} from '#/pages/novice_questionnaire/view/GuideScene';
import {Pages} from '#/pages/novice_questionnaire/view/Pages';
import {Progress} from '#/pages/novice_questionnaire/view/Progress';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {FunService} from '#/service/FunService';
import {HapticFeedbackTypes, HapticFeedbackUtils} from '#/utils/HapticFeedbackUtils';
import {resetTo} from '#/utils/NavigationUtils/readyNavigator';
import {applyGrade, gradeIndexOf, optionsOf, reportGrade, toggled, type Answers} from './answers';
import {QuestionPage} from './QuestionPage';

type Props = {userActions: {changeGradeIndex(index: number): void}};

/**
 * The reset leaves Main as the only screen, so there is no way back into the questionnaire.
 */
function jump2Main() {
  AnalyticsModule.logEventToAppsFlyer('af_tutorial_completion');
  resetTo('Main');
}

/** The older questionnaire for new families: one page per question, the grade first, and then the home. */
export function NovicePage({userActions}: Props) {
  // Empty until the stored list has been read. No pages are drawn then, and lastIndex is -1.
  const [novice_questions, setQuestions] = useState<GradeQuestion[]>([]);
  const [questionIndex, setQuestionIndex] = useState(0);
  // Keyed by page index, not by question id, so answers fit only the list they were given for.
  const [selectAnswer, setAnswers] = useState<Answers>({});
  /** Once there is an answer, the list of questions is no longer replaced. */
  const hasAnswers = useRef(false);
  // Equals the index of the only page that may finish next. A ref changes at once, while state
  // would still hold the old value for a second tap in the same render.
  const finishedPages = useRef(0);
  const {width} = useDimensions();
  const gradeIndex = gradeIndexOf(novice_questions, selectAnswer);
  const lastIndex = novice_questions.length - 1;

  useEffect(() => {
    async function _initNoviceQuestionnaire() {
      setQuestions((await readOlderQuestions()) ?? []);
      // The callback belongs to the first render, so it has to read a ref: state would look
      // unanswered to it for good.
      const latest = await fetchOlderQuestions(() => !hasAnswers.current);
      if (latest) setQuestions(latest);
    }
    void _initNoviceQuestionnaire();
  }, []);

  // Returns the new answers because `selectAnswer` keeps its old value until the next render, and
  // `_onNext` needs them at once.
  function answer(pageIndex: number, text: string) {
    hasAnswers.current = true;
    const answers = {...selectAnswer, [pageIndex]: text};
    setAnswers(answers);
    return answers;
  }

  function _onConfirm(answers: Answers) {
    console.debug('新手问卷选项', answers);
    // Works from the answers passed in, which include the last one, and runs before the home
    // screen replaces this page.
    applyGrade(gradeIndexOf(novice_questions, answers), userActions.changeGradeIndex);
    jump2Main();
  }

  /** `option`: the one that was pressed, if that finished the page. */
  function _onNext(pageIndex: number, answers: Answers, option?: string) {
    const question = novice_questions[pageIndex];
    // Ignores the second half of a double tap, which comes after the page is finished.
    if (!question || pageIndex !== finishedPages.current) return;
    finishedPages.current += 1;
    const isLast = pageIndex === lastIndex;
    // Skip and the next button pass no `option`, so only a press on a single choice on the last
    // page is sent as the ability answer.
    if (isLast && option !== undefined) void FunService.getInstance().setUserAbilityAnswer(option);
    // The grade is reported as soon as the first page is finished, even if the family never
    // reaches the last one.
    if (pageIndex === 0) reportGrade(gradeIndexOf(novice_questions, answers));
    AnalyticsModule.complete_questionnaire({
      question: question.title || question.topic,
      answer: answers[pageIndex],
      answer_list: JSON.stringify(question.options),
    });
    if (isLast) _onConfirm(answers);
    else setQuestionIndex(pageIndex + 1);
  }

  function _onPressItem(pageIndex: number, isSingle: boolean, option: string) {
    HapticFeedbackUtils.triggerOnPlatform(HapticFeedbackTypes.SELECTION);
    // The answer is recorded first, as an argument, and then finishes the page. On a page with
    // several answers a press only toggles the option.
    if (isSingle) _onNext(pageIndex, answer(pageIndex, option), option);
    else answer(pageIndex, toggled(selectAnswer[pageIndex], option));
  }
  // Stores the text of the skip button as the answer, so the log shows that the page was skipped.
  const _onPressSkip = (pageIndex: number) => _onNext(pageIndex, answer(pageIndex, Strings.skip));
  function onPressNext(pageIndex: number) {
    HapticFeedbackUtils.triggerOnPlatform(HapticFeedbackTypes.LIGHT);
    _onNext(pageIndex, selectAnswer);
  }

  const pages = novice_questions.map((question, pageIndex) => {
    // Every type other than Single is handled as a page with several answers.
    const isSingle = question.question_type === BeginnerQuestionType.Single;
    return (
      <QuestionPage
        key={question.id ?? pageIndex}
        question={question}
        options={optionsOf(question, gradeIndex)}
        isFirst={pageIndex === 0}
        isLast={pageIndex === lastIndex}
        isSingle={isSingle}
        answer={selectAnswer[pageIndex]}
        onPressItem={option => _onPressItem(pageIndex, isSingle, option)}
        onPressNext={() => onPressNext(pageIndex)}
        onPressSkip={() => _onPressSkip(pageIndex)}
      />
    );
  });
  return (
    <View style={styles.screen}>
      <FocusAwareStatusBar hidden />
      <GuideHills />
      <Pages pages={pages} index={questionIndex} width={width} />
      <Progress
        count={novice_questions.length}
        index={questionIndex}
        scale={unit}
        aheadColor="rgb(235, 235, 230)"
        style={{top: unit(40 + getIphoneHeaderHeight())}}
      />
    </View>
  );
}

const styles = StyleSheet.create({screen: {flex: 1, backgroundColor: colors.white}});
