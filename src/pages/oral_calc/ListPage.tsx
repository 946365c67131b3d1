import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {useRoute, type RouteProp} from '@react-navigation/native';
import {isHdMode, scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {ListEmptyComponent} from '#/component/ListEmptyComponent';
import {Meadow} from '#/component/Meadow';
import {NavHeader} from '#/component/NavHeader';
import {PageContent} from '#/component/PageContent';
import {HBase} from '#/component/StyledText/HBase';
import type {RouteParams} from '#/data/routes';
import {PageRoot} from '#/pages/PageRoot';
import {byLang} from '#/utils';
import {SetCard} from './SetCard';
import {levelSets, sceneOf, titleOf, typeOf} from './sets';

/** Width of the cards in HD. */
const CARDS = 675;

/** The sets of mental or listening sums that suit the kid. */
export function OralCalcListPage() {
  const styles = useStyleSheet(makeStyles);
  const {params} = useRoute<RouteProp<RouteParams, 'OralCalcList'>>();
  const type = typeOf(params?.type);
  const sets = levelSets(type);
  return (
    <PageRoot
      style={sets.length > 0 ? styles.sky : styles.white}
      background={sets.length > 0 && <Meadow column={scaleSize(CARDS)} />}
      titleBar={<NavHeader docFlow tintColor="black" title={titleOf(type)} />}
    >
      <PageContent showsVerticalScrollIndicator={false} contentContainerStyle={styles.column}>
        {sets.length === 0 && <ListEmptyComponent />}
        {sets.length > 0 && (
          <View style={styles.banner}>
            <HBase style={styles.words}>
              {type === 'tingsuan'
                ? byLang('竖起耳朵，\n一分钟能答对几题？', 'Listen well! How many in a minute?')
                : byLang('看谁算得快，\n一分钟能答对几题？', 'Be quick! How many in a minute?')}
            </HBase>
            <Image source={sceneOf(type).source} style={styles.scene} />
          </View>
        )}
        {sets.map((set, place) => (
          <SetCard key={set.node_id} set={set} type={type} place={place} />
        ))}
      </PageContent>
    </PageRoot>
  );
}

const makeStyles = () => {
  const width = scaleSize(332, CARDS);
  const scene = scaleSize(174, 240);
  return StyleSheet.create({
    white: {backgroundColor: colors.white},
    sky: {backgroundColor: colors.day},
    // Wider than the cards, whose shadows would be cut off.
    column: {width: isHdMode() ? scaleSize(CARDS + 60) : '100%', alignItems: 'center', paddingVertical: scaleSize(12)},
    banner: {
      width,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      marginBottom: scaleSize(20),
      paddingLeft: scaleSize(18, 36),
    },
    words: {flex: 1, fontSize: scaleSize(15, 24), lineHeight: scaleSize(23, 36), color: colors.ink},
    scene: {width: scene, height: (scene * 2) / 3},
  });
};
