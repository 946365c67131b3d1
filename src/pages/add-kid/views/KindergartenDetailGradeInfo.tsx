import React, {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {useStyleSheet} from '#/common/ScreenUtils';
import {RootPage} from '#/component/RootPage';
import {HBase} from '#/component/StyledText/HBase';
import {
  makeLandscapeStyles,
  makePortraitStyles,
} from '#/pages/novice_questionnaire/style/KindergartenDetailGradeInfoStyle';
import {OptionList, OptionRow} from '#/pages/novice_questionnaire/view/OptionList';
import {StepHeading} from './StepHeading';

type Props = {
  question: {topic: string; options: readonly string[]};
  /** Called on each tap, also on the chosen option. */
  setItemAnswer?: (index: number) => void;
  /** For the larger heading. */
  isLandscape: boolean;
};

/** A question with a button for each answer; the first one is chosen at first. */
export function KindergartenDetailGradeInfo(props: Props) {
  const renderWith = (makeLook: typeof makePortraitStyles) => <Question {...props} makeLook={makeLook} />;
  return (
    <RootPage
      landscapeRender={() => renderWith(makeLandscapeStyles)}
      portraitRender={() => renderWith(makePortraitStyles)}
    />
  );
}

function Question({question, setItemAnswer, isLandscape, makeLook}: Props & {makeLook: typeof makePortraitStyles}) {
  const [selected, setSelected] = useState(0);
  const look = useStyleSheet(makeLook);
  return (
    <View style={styles.page}>
      <StepHeading topic={question.topic} isSmall={!isLandscape} />
      <OptionList look={look.option} above={look.aboveOptions / 2}>
        {question.options.map((text, index) => (
          <OptionRow
            key={text}
            look={look.option}
            isSelected={index === selected}
            activeScale={0.97}
            onPress={() => {
              setSelected(index);
              setItemAnswer?.(index);
            }}
          >
            <HBase style={[look.text, index === selected && look.selectedText]}>{text}</HBase>
          </OptionRow>
        ))}
      </OptionList>
    </View>
  );
}

const styles = StyleSheet.create({page: {flex: 1, alignItems: 'center'}});
