import React, {useState} from 'react';
import {FlatList, StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H12, H16} from '#/component';
import {TouchableScale} from '#/component/TouchableScale';
import {sectionGameKey} from '#/data/Enumerations';
import {number_sequences_L1} from '#/data/number_sequences_L1';
import {useTimeout} from '#/hooks/useTimeout';
import {GameManager} from '#/managers/GameManager';
import {MiniCourseManager} from '#/managers/MiniCourseManager';
import {PageRoot} from '#/pages/PageRoot';
import {byLang} from '#/utils';
import {logFailure} from '#/utils/logFailure';

const LESSON = 1;
const lesson = number_sequences_L1.lessons[LESSON]!;

/** Downloads the lesson's games, also after leaving the page. Returns the progress, from 0 to 1. */
function useDownload() {
  const [progress, setProgress] = useState(0);
  useTimeout(() => {
    const download = () => MiniCourseManager.getInstance().downloadLessonResource(LESSON, {onProgress: setProgress});
    return logFailure('The download of the sample lesson', download);
  }, 0);
  return progress;
}

/** For testers: the download of a lesson, and its sections, each of which starts its game. */
export function DebugCoursePage() {
  const progress = useDownload();
  const insets = useSafeAreaInsets();
  const styles = useStyleSheet(makeStyles);
  return (
    <PageRoot titleBar={null} style={[styles.page, {paddingTop: insets.top + scaleSize(16)}]}>
      <H16>{`${byLang('当前下载进度', 'Downloaded')} : ${progress}`}</H16>
      <FlatList
        data={lesson.sections}
        keyExtractor={({id}) => String(id)}
        contentContainerStyle={{paddingBottom: insets.bottom}}
        ItemSeparatorComponent={Separator}
        renderItem={({item: {id, name}}) => {
          const gameId = sectionGameKey(LESSON, id);
          return (
            <View>
              <H16>{name}</H16>
              <TouchableScale
                style={styles.strip}
                onPress={() => GameManager.getInstance().startGame({gameId, config: lesson, id: Number(id)})}
              >
                <H12 style={styles.label}>{gameId}</H12>
              </TouchableScale>
            </View>
          );
        }}
      />
    </PageRoot>
  );
}

function Separator() {
  const styles = useStyleSheet(makeStyles);
  return <View style={styles.separator} />;
}

const makeStyles = () =>
  StyleSheet.create({
    page: {paddingHorizontal: scaleSize(16), backgroundColor: colors.white},
    strip: {height: scaleSize(20), justifyContent: 'center', paddingHorizontal: scaleSize(6), backgroundColor: 'green'},
    label: {color: colors.white},
    separator: {height: scaleSize(10)},
  });
