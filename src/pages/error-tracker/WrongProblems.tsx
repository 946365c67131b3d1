import React, {useRef, useState} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {GLOBAL} from '#/common/Global';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {LinearGradient} from '#/component/LinearGradient';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScale} from '#/component/TouchableScale';
import {useWhileFocused} from '#/hooks/useWhileFocused';
import {pictures} from '#/resource/generated';
import {Strings} from '#/resource/Strings';
import {selectCurrentLevelId} from '#/state/actions/UtilActions';
import {useAppSelector} from '#/state/AppStore';
import {newest} from '#/utils';
import {fetchCounters} from './counters';

/** Wrong problems of the kid's level that are still to be solved. */
function useUnsolvedCount() {
  const levelId = useAppSelector(selectCurrentLevelId);
  const [unsolved, setUnsolved] = useState(0);
  const requests = useRef(0);
  useWhileFocused(() => {
    const isLatest = newest(requests);
    async function count() {
      const counters = await fetchCounters([levelId]);
      if (counters !== undefined && isLatest()) setUnsolved(counters?.[0]?.unsolved_problem_count ?? 0);
    }
    void count();
  }, [levelId]);
  return unsolved;
}

const ELEMENT = 'specialized-practice-error-tracker-entry';

/** The way to the wrong-problem book. */
export function WrongProblems() {
  const styles = useStyleSheet(makeStyles);
  const count = useUnsolvedCount();
  return (
    <View style={styles.block}>
      <HBase style={styles.heading}>{Strings.personalized}</HBase>
      <TouchableScale
        activeScale={0.97}
        sensorsdataparams={{$element_id: ELEMENT, $element_content: ELEMENT}}
        style={styles.card}
        onPress={() => GLOBAL.navigator.navigate('error-tracker')}
      >
        <Image source={pictures.mistakes_entry.source} style={styles.picture} />
        <View style={styles.row}>
          <HBase style={styles.label}>{Strings.error_tracker}</HBase>
          <LinearGradient colors={['#ff8f6b', colors.deepRed]} start={LEFT} end={RIGHT} style={styles.badge}>
            <HBase style={styles.count}>{count}</HBase>
          </LinearGradient>
        </View>
      </TouchableScale>
    </View>
  );
}

const LEFT = {x: 0, y: 0.5};
const RIGHT = {x: 1, y: 0.5};

const makeStyles = () => {
  const width = scaleSize(345, 460);
  const badge = scaleSize(24, 28);
  return StyleSheet.create({
    block: {gap: scaleSize(10, 12)},
    heading: {fontSize: scaleSize(18, 22), lineHeight: scaleSize(24, 28), color: colors.white},
    card: {width, height: (width * pictures.mistakes_entry.height) / pictures.mistakes_entry.width},
    picture: {width: '100%', height: '100%'},
    row: {
      ...StyleSheet.absoluteFill,
      flexDirection: 'row',
      alignItems: 'center',
      gap: scaleSize(10),
      paddingLeft: scaleSize(20, 24),
      paddingBottom: scaleSize(4),
    },
    label: {fontSize: scaleSize(20, 24), lineHeight: scaleSize(26, 30), color: colors.white},
    badge: {
      minWidth: scaleSize(34, 40),
      height: badge,
      alignItems: 'center',
      justifyContent: 'center',
      overflow: 'hidden',
      paddingHorizontal: scaleSize(9),
      borderRadius: badge / 2,
    },
    count: {fontSize: scaleSize(14, 17), color: colors.white},
  });
};
