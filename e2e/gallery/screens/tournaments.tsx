import React from 'react';
import {StyleSheet, View} from 'react-native';
import {NavigationContainer, NavigationIndependentTree} from '@react-navigation/native';
import {createNativeStackNavigator} from '@react-navigation/native-stack';
import {GLOBAL} from '#/common/Global';
import {isHdMode} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {PagedChallengeList} from '#/component/ChallengeList';
import {UpdatedStatusType} from '#/data/DataType';
import type {ChallengeInfo, ChallengeRecord} from '#/data/types/challenges';
import {placeholderChallenge} from '#/managers/ChallengeManager';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import {FunService} from '#/service/FunService';
import {updateAllGames} from '#/state/actions/GameActions';
import {store} from '#/state/DataStore';
import {readyNavigator} from '#/utils/NavigationUtils';
import type {Cases} from '../overlays/Case';

const DAY = 86_400;
const now = () => Math.floor(Date.now() / 1000);

const gameKeys = ['sum_race', 'make_ten', 'coin_abroad', 'angle_dance'];
const tournament = (id: number, zh: string, en: string, record: Partial<ChallengeInfo>): ChallengeInfo => ({
  ...placeholderChallenge(id),
  title: {'zh-cn': zh, 'en-us': en},
  icon: `varnel/images/c_${gameKeys[id - 1]}`,
  image: `varnel/images/cp_${gameKeys[id - 1]}`,
  current_time: now(),
  end_time: now() + 3 * DAY + 15_000,
  rewards: [{rank: 1, coins: 1000}],
  ...record,
});
const tournaments = () => [
  tournament(1, '一分钟速算赛', 'One-minute sum race', {is_participate: true}),
  tournament(2, '凑十泡泡大赛', 'Make ten bubbles', {}),
  tournament(3, '数钱小能手', 'Coins abroad', {is_participate: true, end_time: now() - DAY}),
  tournament(4, '角度舞会', 'Angle dance', {is_participate: true, end_time: now() - DAY, is_reward: true}),
];
/** In the server's place. */
function offer(data: ChallengeInfo[]) {
  FunService.getInstance().getChallengeList = async () => ({data});
  GLOBAL.challengeList = data;
  GLOBAL.requestChallengeTimestamp = now();
}

type Page = 'Explore' | 'ChallengeListPage' | 'pk-list';
const none = () => [];
const open = (page: Page, data: () => ChallengeInfo[]) => () => {
  offer(data());
  readyNavigator()?.navigate(page);
};
const openTab = (screen: 'Explore' | 'ChallengeListPage') => () => {
  offer(tournaments());
  readyNavigator()?.navigate('Main', {screen});
};

function openRecords(data: ChallengeRecord[] | undefined) {
  FunService.getInstance().getUserChallengeList = async () => ({data});
  readyNavigator()?.navigate('challenge-records');
}
const records = (): ChallengeRecord[] => tournaments().map((record, i) => ({...record, rank: [12, 0, 3, 108][i]}));

const Stack = createNativeStackNavigator<{List: undefined}>();
/** The list in a mode that no page of the app uses. */
const list = (page: 'home' | 'challenge') => () => {
  offer(tournaments());
  const List = () => (
    <View style={styles.page}>
      <PagedChallengeList page={page} />
    </View>
  );
  return (
    <NavigationIndependentTree>
      <NavigationContainer documentTitle={{enabled: false}}>
        <Stack.Navigator screenOptions={{headerShown: false, orientation: isHdMode() ? 'landscape' : 'portrait'}}>
          <Stack.Screen name="List" component={List} />
        </Stack.Navigator>
      </NavigationContainer>
    </NavigationIndependentTree>
  );
};

export const tournamentScreens: Cases = {
  Explore: open('Explore', tournaments),
  'Explore, no tournament': open('Explore', none),
  'Explore tab': openTab('Explore'),
  'Tournaments and duels': open('ChallengeListPage', tournaments),
  'Tournaments and duels, tab': openTab('ChallengeListPage'),
  'Tournaments and duels, none'() {
    store.dispatch(updateAllGames({}));
    open('ChallengeListPage', none)();
  },
  Duels() {
    // None of the shipped games is new.
    const games = JSON.stringify(store.getState().game.allGames);
    const isNew = `"popup_id":"403","new_content":${UpdatedStatusType.NEW}`;
    store.dispatch(updateAllGames(JSON.parse(games.replaceAll('"popup_id":"403"', isNew))));
    open('pk-list', none)();
  },
  'Duels, none'() {
    store.dispatch(updateAllGames({}));
    open('pk-list', none)();
  },
  'Tournament records': () => openRecords(records()),
  'Tournament records, none': () => openRecords(undefined),
  'Tournament cards, home': list('home'),
  'Tournament cards, challenge': list('challenge'),
  'ChallengeRewardPop, third': () =>
    RootPopUpManager.getInstance().showChallengeRewardPop({id: 1, title: '一分钟速算赛', rank: 3, coins: 300}),
  'ChallengeRewardPop, 111th': () =>
    RootPopUpManager.getInstance().showChallengeRewardPop({
      id: 1,
      title: '穿越银河系的超级速算挑战赛',
      rank: 111,
      coins: 10,
    }),
};

const styles = StyleSheet.create({page: {flex: 1, justifyContent: 'center', backgroundColor: colors.night}});
