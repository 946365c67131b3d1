import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {useNavigation, useRoute, type RouteProp} from '@react-navigation/native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {isHdMode, scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {TouchableScale} from '#/component';
import {Glyph} from '#/component/Glyph';
import {ListEmptyComponent} from '#/component/ListEmptyComponent';
import {Meadow} from '#/component/Meadow';
import {NavHeader} from '#/component/NavHeader';
import {StartButton} from '#/component/StartButton';
import {HBase} from '#/component/StyledText/HBase';
import type {RouteParams} from '#/data/routes';
import type {OralProblemSetInfo, OralType} from '#/data/types/practice';
import {useOralProblemSetInfo} from '#/managers/KnowledgeManager/hooks';
import {OralCalcEntryPoint, OralCalcManager} from '#/managers/OralCalcManager';
import {PageRoot} from '#/pages/PageRoot';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {byLang} from '#/utils';
import {Best} from './Best';
import {medalOf, ranksOf, sceneOf, titleOf, typeOf} from './sets';
import {useRecentSet} from './useRecentSet';

function start(set: OralProblemSetInfo, type: OralType) {
  const eventDetail = `${type}_${set.label}_${set.node_id}`;
  AnalyticsModule.clickEvent({eventName: 'Start_OralCalaListItem', eventDetail});
  const {KousuanEntry, TingsuanEntry} = OralCalcEntryPoint;
  OralCalcManager.getInstance().startOralCalc(set, type === 'kousuan' ? KousuanEntry : TingsuanEntry, type);
}

function Arrow({name, label, nodeId}: {name: 'back' | 'right'; label: string; nodeId?: number}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <TouchableScale
      accessibilityLabel={label}
      activeScale={0.9}
      disabled={nodeId === undefined}
      style={[styles.arrow, nodeId === undefined && fixed.hidden]}
      onPress={() => nodeId !== undefined && OralCalcManager.getInstance().changeGradeRecentDisplayOralNodeId(nodeId)}
    >
      <Glyph name={name} size={scaleSize(18, 25)} color={colors.sky} />
    </TouchableScale>
  );
}

type Props = {type: OralType; nodeId?: number; neighbours?: {previous?: number; next?: number}};

/** One set: its goals, the best result so far, and the start button. */
function Entry({type, nodeId = 0, neighbours}: Props) {
  const styles = useStyleSheet(makeStyles);
  const navigation = useNavigation();
  const {bottom} = useSafeAreaInsets();
  const set = useOralProblemSetInfo(nodeId, type);
  if (!set) {
    return (
      <PageRoot style={fixed.white} titleBar={<NavHeader docFlow tintColor="black" title={titleOf(type)} />}>
        <ListEmptyComponent />
      </PageRoot>
    );
  }
  const best = set.max_right ?? 0;
  return (
    <PageRoot
      style={fixed.sky}
      background={<Meadow />}
      titleBar={<NavHeader docFlow tintColor="black" title={titleOf(type)} />}
    >
      <View style={[styles.content, {paddingBottom: bottom + scaleSize(20)}]}>
        <Image source={sceneOf(type).source} style={styles.scene} />
        <View style={styles.card}>
          <View style={styles.head}>
            {neighbours && <Arrow name="back" label={byLang('上一组', 'Previous set')} nodeId={neighbours.previous} />}
            <HBase accessibilityRole="header" numberOfLines={2} style={styles.title}>
              {set.label}
            </HBase>
            {neighbours && <Arrow name="right" label={byLang('下一组', 'Next set')} nodeId={neighbours.next} />}
          </View>
          <Image source={medalOf(set).source} style={styles.medal} />
          <Best right={best} />
          <View style={styles.goals}>
            {[...ranksOf(set)].reverse().map(({rank, goal}) => (
              <View key={rank} style={[styles.goal, best >= goal && styles.reached]}>
                <Glyph name="flag" size={scaleSize(16, 22)} color={best >= goal ? colors.green : colors.red} />
                <HBase style={styles.goalText}>{`${rank}  ${goal}${byLang('题', '')}`}</HBase>
              </View>
            ))}
          </View>
          <StartButton
            width={scaleSize(240, 340)}
            text={Strings.review_start}
            // The second half of a double tap would start the game again.
            onPress={() => navigation.isFocused() && start(set, type)}
          />
        </View>
      </View>
    </PageRoot>
  );
}

function RecentEntry() {
  const {nodeId, ...neighbours} = useRecentSet();
  return <Entry type="kousuan" nodeId={nodeId} neighbours={neighbours} />;
}

/** The set that the route names, else the one that was last shown. */
export function OralCalcEntryPage() {
  const {params} = useRoute<RouteProp<RouteParams, 'OralCalcEntry' | 'OralCalc'>>();
  return params?.node_id ? <Entry type={typeOf(params.type)} nodeId={params.node_id} /> : <RecentEntry />;
}

const fixed = StyleSheet.create({
  white: {backgroundColor: colors.white},
  sky: {backgroundColor: colors.day},
  hidden: {opacity: 0},
});
const makeStyles = () => {
  const isHd = isHdMode();
  const scene = scaleSize(300, 480);
  const medal = scaleSize(56, 76);
  return StyleSheet.create({
    content: {
      flex: 1,
      flexDirection: isHd ? 'row' : 'column',
      alignItems: 'center',
      justifyContent: 'center',
      gap: scaleSize(12, 24),
    },
    scene: {width: scene, height: (scene * 2) / 3},
    card: {
      width: scaleSize(332, 460),
      alignItems: 'center',
      paddingVertical: scaleSize(20, 32),
      paddingHorizontal: scaleSize(14, 20),
      borderRadius: scaleSize(24, 32),
      backgroundColor: colors.white,
      boxShadow: `0 ${scaleSize(5)}px 0 rgba(31, 39, 62, 0.12)`,
    },
    head: {width: '100%', flexDirection: 'row', alignItems: 'center', justifyContent: 'center'},
    arrow: {
      width: scaleSize(36, 50),
      height: scaleSize(36, 50),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: scaleSize(18, 25),
      backgroundColor: colors.cloud,
    },
    title: {
      flex: 1,
      marginHorizontal: scaleSize(8),
      fontSize: scaleSize(21, 30),
      lineHeight: scaleSize(28, 40),
      textAlign: 'center',
      color: colors.ink,
    },
    medal: {width: medal, height: medal / 0.8433048433048433, marginTop: scaleSize(10, 16), marginBottom: scaleSize(4)},
    goals: {flexDirection: 'row', gap: scaleSize(8, 12), marginTop: scaleSize(12, 18), marginBottom: scaleSize(18, 26)},
    goal: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: scaleSize(3),
      paddingHorizontal: scaleSize(9, 13),
      height: scaleSize(32, 44),
      borderRadius: scaleSize(16, 22),
      backgroundColor: colors.cloud,
    },
    reached: {backgroundColor: '#dcfbee'},
    goalText: {fontSize: scaleSize(14, 19), lineHeight: scaleSize(20, 28), color: colors.body},
  });
};
