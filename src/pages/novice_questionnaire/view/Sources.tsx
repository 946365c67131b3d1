import React, {useState} from 'react';
import {Image, View} from 'react-native';
import {useStyleSheet} from '#/common/ScreenUtils';
import {HBase} from '#/component/StyledText/HBase';
import type {SourceOption} from '#/data/types/account';
import {useInitialSafeAreaInsets} from '#/hooks/CommonHooks';
import {pictures} from '#/resource/generated';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {shuffleArray} from '#/utils/Utils';
import {getQuestions, reportAnswer, type ToNextPage} from '../answers';
import {listPageStyle, listUnit} from '../style/listPageStyle';
import {Companion} from './Companion';
import {Entrance} from './Entrance';
import {NextButton} from './NextButton';
import {OptionList, OptionRow} from './OptionList';

const shippedPictures = new Map([
  ['tiktok', pictures.novice_tiktok],
  ['rednote', pictures.novice_rednote],
  ['friend', pictures.novice_tiktok],
  ['recommend', pictures.novice_recommend],
  ['video', pictures.novice_video],
  ['appstore', pictures.novice_appstore],
  ['wechat', pictures.novice_wechat],
  ['others', pictures.novice_others],
]);
const pictureOf = ({image, key}: SourceOption) => (image ? {uri: image} : shippedPictures.get(key)?.source);

/** Shuffled to avoid position bias. The last option is "other" and stays last. */
function inDisplayOrder(options: SourceOption[]) {
  const named = options.slice(0, -1);
  shuffleArray(named);
  return [...named, ...options.slice(-1)];
}

/** Asks where the family has heard of the app. The answer is only sent to analytics. */
export function Sources({toNextPage}: {toNextPage: ToNextPage}) {
  const [question] = getQuestions();
  const [options] = useState(() => inDisplayOrder(question?.options ?? []));
  const [chosen, setChosen] = useState<SourceOption>();
  const {top} = useInitialSafeAreaInsets();
  const styles = useStyleSheet(makeStyles);
  if (!question) return null;

  const confirm = ({text}: SourceOption) => {
    AnalyticsModule.clickEvent({eventName: 'beginner-questions-confirm-source', eventDetail: text});
    reportAnswer(question.topic, text, options);
    toNextPage(0, true);
  };

  return (
    <View style={[styles.page, {paddingTop: top}]}>
      <Entrance style={styles.heading}>
        <HBase accessibilityRole="header" style={styles.topic}>
          {question.topic}
        </HBase>
      </Entrance>
      <OptionList look={styles.option} above={listUnit(24)}>
        {options.map(option => {
          const picture = pictureOf(option);
          return (
            <OptionRow
              key={option.text}
              look={styles.option}
              isSelected={option === chosen}
              activeOpacity={0.97}
              sensorsdataparams={{$element_id: 'beginner-questions-select-source', $element_content: option.text}}
              onPress={() => setChosen(option)}
            >
              <View style={styles.answer}>
                {picture && <Image source={picture} style={styles.picture} />}
                <HBase
                  numberOfLines={2}
                  style={[styles.text, styles.wrapping, option === chosen && styles.selectedText]}
                >
                  {option.text}
                </HBase>
              </View>
            </OptionRow>
          );
        })}
      </OptionList>
      <NextButton look={styles.next} disabled={!chosen} onPress={() => chosen && confirm(chosen)} />
      <Companion who="rabbit" answer={chosen?.text} />
    </View>
  );
}

const makeStyles = () => ({
  ...listPageStyle(),
  heading: {marginTop: listUnit(60)},
  answer: {
    alignSelf: 'stretch',
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: listUnit(12),
  } as const,
  picture: {width: listUnit(26), height: listUnit(26), marginRight: listUnit(10)},
  wrapping: {flex: 1},
});
