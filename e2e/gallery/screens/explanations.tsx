/*
 * Shows the pages that explain formulas: the list by topic, the favourites, the search and the tip
 * after saving. `openList` and `openFavorites` replace the query on the Apollo manager, then
 * navigate, so the page gets the chosen answer when it loads. `openList` takes a function that
 * returns a promise, which lets one helper cover filled, empty, pending and failed lists.
 */
import React, {useEffect, useRef} from 'react';
import {StyleSheet, View} from 'react-native';
import {GLOBAL} from '#/common/Global';
import {ApolloManager} from '#/managers/ApolloManager';
import {FavoriteButtonTips, type FavoriteButtonTipsRef} from '#/pages/basic-intelligent-explanation/FavoriteButtonTips';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {byLang} from '#/utils';
import type {Cases} from '../overlays/Case';

/**
 * `is_favorite` stays false here, whatever the favourites in the store say.
 */
const lecture = (text: string, is_view = false) => ({text, is_view, is_favorite: false});
const topics = () => [
  {
    topic: byLang('加法和减法', 'Adding and subtracting'),
    texts: [lecture('13+29=()', true), lecture('()+4-()=9'), lecture('{{ 1/ 2}}+{{ 3/ 10}}', true)],
  },
  {
    topic: byLang('先算哪一步', 'Which step comes first'),
    texts: [lecture('72÷[(9-6)×3]'), lecture('125×(80+8)-0.25×(400+40)', true)],
  },
  {
    topic: byLang('简便计算', 'Short cuts'),
    texts: ['38×99+38', '1.25×(7×8)', '0.23×14+0.23×86'].map(text => lecture(text)),
  },
];
/**
 * The first two also occur in `topics`, so the list has favourites among its entries; the third
 * occurs only here.
 */
const favorites = ['72÷[(9-6)×3]', '{{ 1/ 2}}+{{ 3/ 10}}', '7-()=5'];
/**
 * A promise that does not settle holds the page in its loading state for as long as the case is
 * open.
 */
const never = () => new Promise<never>(() => {});
const fail = () => Promise.reject(new Error('no answer'));

const openList = (getLectures: () => Promise<unknown>) => () => {
  // Marked as loaded, so that the page can take the favourites from the store as they are.
  store.dispatch(updateUser({favoriteTexts: favorites, favoriteTextsLoaded: true}));
  Object.assign(ApolloManager.getInstance(), {getLectures});
  GLOBAL.navigator.navigate('basic-intelligent-explanation', {category: 1, title: byLang('基础知识', 'Basics')});
};
const openFavorites = (text_list: string[]) => () => {
  ApolloManager.getInstance().getFavoriteLectures = async () => ({favorite_lecture: {text_list}});
  GLOBAL.navigator.navigate('favorite-intelligent-explanation');
};

function Tips() {
  const tips = useRef<FavoriteButtonTipsRef>(null);
  // Calls the tip again each second so that it can be seen at any moment, not just once after
  // mounting. Clearing the timer on unmount stops the calls when the case closes.
  useEffect(() => {
    const timer = setInterval(() => tips.current?.showTips(), 1000);
    return () => clearInterval(timer);
  }, []);
  return (
    <View style={styles.tips}>
      <FavoriteButtonTips ref={tips} />
    </View>
  );
}

const styles = StyleSheet.create({tips: {flex: 1, padding: 40, backgroundColor: '#8f78fb'}});

/** The ways to formulas that the app explains. */
export const explanations: Cases = {
  'Explanation home': () => GLOBAL.navigator.navigate('intelligent-explanation'),
  'Explanation list': openList(async () => ({lecture: topics()})),
  'Explanation list, scrolled'() {
    // Doubles the topics to six, so that the list is longer than the screen and has room to
    // scroll.
    openList(async () => ({lecture: [...topics(), ...topics()]}))();
    // Waits for the page to be drawn, then scrolls whichever elements have more content than
    // height, because the list has no handle here. This works on the DOM, so the case needs the
    // web platform.
    setTimeout(() => {
      for (const view of document.querySelectorAll('div'))
        if (view.scrollHeight > view.clientHeight) view.scrollTop = 90;
    }, 1500);
  },
  'Explanation list, empty': openList(async () => ({lecture: []})),
  'Explanation list, loading': openList(never),
  'Explanation list, failed': openList(fail),
  'Explanation favourites': openFavorites(favorites),
  'Explanation favourites, empty': openFavorites([]),
  'Explanation search': () => GLOBAL.navigator.navigate('custom-intelligent-explanation'),
  'Explanation saved': () => <Tips />,
};
