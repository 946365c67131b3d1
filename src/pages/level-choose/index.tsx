import React, {useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {useSharedValue} from 'react-native-reanimated';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {FocusAwareStatusBar} from '#/component/FocusAwareStatusBar';
import {Pager, type PagerHandle} from '#/component/Pager';
import {StartButton} from '#/component/StartButton';
import {StoreManager} from '#/managers/StoreManager';
import {placeOfLevel, selectLevels} from '#/pages/course-stage/levels';
import {Strings} from '#/resource/Strings';
import {selectCourseTree} from '#/state/actions/UtilActions';
import {useAppSelector} from '#/state/AppStore';
import {byLang} from '#/utils';
import {LevelPanel} from './LevelPanel';
import {LevelSteps} from './LevelSteps';
import {Question, Scenery} from './Scenery';
import {useFinish} from './useFinish';

/** The end of the guide: the kid browses the levels, beginning at the recommended one, and chooses one. */
export function LevelChoose() {
  const styles = useStyleSheet(makeStyles);
  const {top, bottom} = useSafeAreaInsets();
  const finish = useFinish();
  const tree = useAppSelector(selectCourseTree);
  const levels = useAppSelector(selectLevels);

  const [recommendedId] = useState(StoreManager.getInstance().getCurrentLevelId);
  const [chosenId, setChosenId] = useState(recommendedId);
  const selected = placeOfLevel(levels, chosenId);
  const level = levels[selected];
  const position = useSharedValue(selected);
  const pager = useRef<PagerHandle>(null);

  return (
    <View style={[styles.page, {paddingTop: top + scaleSize(4, 8), paddingBottom: bottom + scaleSize(16)}]}>
      <FocusAwareStatusBar barStyle="dark-content" />
      <Scenery />
      <Question />
      {tree && (
        <View style={styles.choice}>
          <Pager
            ref={pager}
            initialPage={selected}
            position={position}
            style={styles.pager}
            onSelect={index => setChosenId(levels[index]?.level_id)}
          >
            {levels.map(each => (
              <View key={each.level_id} collapsable={false} style={styles.sheet}>
                <LevelPanel tree={tree} level={each} isRecommended={each.level_id === recommendedId} />
              </View>
            ))}
          </Pager>
          <LevelSteps
            levels={levels}
            selected={selected}
            position={position}
            onChoose={index => pager.current?.setPage(index)}
          />
        </View>
      )}
      <StartButton
        text={level ? byLang(`从 ${level.label} 开始`, `Start at ${level.label}`) : Strings.start}
        onPress={() => void finish(level?.level_id)}
      />
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    page: {flex: 1, alignItems: 'center', justifyContent: 'space-evenly'},
    choice: {
      alignSelf: 'stretch',
      alignItems: 'center',
      height: scaleSize(490, 410),
      flexShrink: 1,
      marginBottom: scaleSize(10),
    },
    pager: {flex: 1, alignSelf: 'stretch'},
    // Room for the badge above the panel.
    sheet: {
      alignItems: 'center',
      justifyContent: 'center',
      paddingTop: scaleSize(12, 18),
      paddingBottom: scaleSize(8, 20),
    },
  });
