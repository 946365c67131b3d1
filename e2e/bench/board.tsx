// The board of a tournament with 100 players, and a plain list with the same pictures, texts and window of rows.
import React from 'react';
import {AppRegistry, FlatList, Image, StyleSheet, Text, View} from 'react-native';
import {SafeAreaProvider} from 'react-native-safe-area-context';
import {Provider} from 'react-redux';
import {appFont} from '#/common/appFont';
import {Config} from '#/common/Config';
import {HEAD_IMG_BASE_URL} from '#/common/Constants';
import {headPictureName} from '#/common/rules/avatar';
import {RankList} from '#/component/ChallengeViews';
import {boardWindow} from '#/component/ChallengeViews/look';
import type {RankEntry} from '#/data/types/challenges';
import {placeholderChallenge} from '#/managers/ChallengeManager';
import {Images} from '#/resource/Images';
import {DataDB} from '#/service/DataDB';
import {store} from '#/state/DataStore';

/**
 * Both the row's style and `getItemLayout` of the plain list use this height, so row 10 is taken
 * to start at 520. If the two differed, the list would place its window of rows wrongly.
 */
const ROW = 52;
const {RANK1, RANK2, RANK3} = Images.CHALLENGE;
const medals = [RANK1, RANK2, RANK3];

/**
 * The index serves as the code, so no two players share one, and the scores fall from 5000 to
 * 4901, which is already the order of rank. The two parts of a head repeat after 10 and after 7
 * players, so the pairs differ for the first 70, and player 70 has the pair of player 0 again.
 */
const players = Array.from({length: 100}, (_, index): RankEntry => ({
  user_code: String(index),
  nickname: `Player ${index}`,
  headimgurl: headPictureName([1001 + (index % 10), 2001 + (index % 7)]),
  score: 5000 - index,
  is_liked: false,
  like_count: index,
}));
const ignore = () => {};

/**
 * The user's own rank is the eighth entry of the same list, not an extra player.
 */
const Board = () => (
  <RankList
    scoreList={players}
    rewardList={[]}
    userRank={players[7]!}
    challengeInfo={placeholderChallenge(1)}
    countDownStr=""
    showChallengeCard={false}
    toggleRankLike={ignore}
  />
);

const PlainRow = React.memo(function PlainRow({entry, index}: {entry: RankEntry; index: number}) {
  const text = [styles.text, {fontFamily: appFont()}];
  // There are three medals, so from index 3 on this is undefined and the row shows its number
  // instead: index 3 gives "4".
  const medal = medals[index];
  return (
    <View style={styles.row}>
      {medal ? <Image source={medal.source} style={styles.medal} /> : <Text style={text}>{index + 1}</Text>}
      <Image source={{uri: Config.CDN_URL + HEAD_IMG_BASE_URL + entry.headimgurl}} style={styles.head} />
      <Text numberOfLines={1} style={[text, styles.name]}>
        {entry.nickname}
      </Text>
      <Text style={text}>{entry.score}</Text>
    </View>
  );
});

const Plain = () => (
  <FlatList
    {...boardWindow}
    testID="board"
    data={players}
    keyExtractor={(_, index) => String(index)}
    getItemLayout={(_, index) => ({index, offset: index * ROW, length: ROW})}
    renderItem={({item, index}) => <PlainRow entry={item} index={index} />}
  />
);

const pages = {board: Board, plain: Plain};

/**
 * The address for pictures is set before the app runs, because the plain rows read it while they
 * render. It points to the page's own origin.
 */
function show(which: keyof typeof pages) {
  DataDB.init();
  Config.CDN_URL = `${location.origin}/https-cdn/`;
  const Page = pages[which];
  AppRegistry.registerComponent('board', () => () => (
    <Provider store={store}>
      <SafeAreaProvider>
        <Page />
      </SafeAreaProvider>
    </Provider>
  ));
  AppRegistry.runApplication('board', {rootTag: document.getElementById('root')});
}

// Names in a module are not global, so the script that drives the page reaches `show` through the
// window.
Object.assign(window, {boardBench: {show}});

const styles = StyleSheet.create({
  row: {height: ROW, paddingHorizontal: 18, flexDirection: 'row', alignItems: 'center', gap: 10},
  medal: {width: 28, height: 32},
  head: {width: 32, height: 32, borderRadius: 16},
  text: {fontSize: 15},
  name: {flex: 1},
});
