// A made level of 150 lessons: on the home path, bare or with the server's banners and floating entry, and in a plain
// list with the same pictures, texts and window of rows, which adds its rows in React Native's own rhythm.
import React from 'react';
import {AppRegistry, FlatList, StyleSheet, Text, View} from 'react-native';
import {NavigationContainer} from '@react-navigation/native';
import {createNativeStackNavigator} from '@react-navigation/native-stack';
import LottieView from 'lottie-react-native';
import {SafeAreaProvider} from 'react-native-safe-area-context';
import {Provider} from 'react-redux';
import {commonOffers} from '../../content/data/offers';
import {appFont} from '#/common/appFont';
import {Config} from '#/common/Config';
import {Image} from '#/component/AppImage';
import {Glyph} from '#/component/Glyph';
import {medalAnimation, medalPictures} from '#/component/medalAnimation';
import {MergeActionType} from '#/data/actionTypes';
import type {CourseTree, LessonGrade, LessonNode} from '#/data/types/course';
import {BannerManager} from '#/managers/BannerManager';
import {ResourceManager} from '#/managers/ResourceManager';
import {UserExpGroupManager} from '#/managers/UserExpGroupManager';
import {Home} from '#/pages/home';
import {pathWindow} from '#/pages/home/views/AnimatedCurrentUnit';
import {DataDB} from '#/service/DataDB';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';

/**
 * It has to be a level of the shipped tree with at least two children, because `makeLevel` refills
 * the second one. The same id is then set as the kid's current level.
 */
const LEVEL = 7001;
/**
 * 15 units of 10 lessons make the 150 of the level. A tree with fewer units or lessons would give
 * a shorter one, as `slice` takes what there is.
 */
const UNITS = 15;
const LESSONS_A_UNIT = 10;
/**
 * The row's style and `getItemLayout` share it: row 3 starts at 312 without being measured.
 */
const ROW = 104;
const GRADES: LessonGrade[] = ['A+', 'A', 'B', 'B-'];

/** Fills the level with lessons of the shipped tree, and gives them in their order. */
async function makeLevel() {
  const file = '/android_asset/local_assets/resources_in_writablepath/ResourcePack/resource_-1/tree.json';
  const tree: CourseTree = await (await fetch(file)).json();
  const lessons = Object.values(tree.lessons).slice(0, UNITS * LESSONS_A_UNIT);
  const units = Object.entries(tree.courses).slice(0, UNITS);
  // The entries hold the tree's own unit objects, so setting `children` here changes the tree
  // itself.
  for (const [i, [, unit]] of units.entries()) {
    // The unit at index 1 gets lessons 10 to 19. Its children are only references by id; the
    // lessons themselves stay in `tree.lessons`.
    unit.children = lessons.slice(i * LESSONS_A_UNIT, (i + 1) * LESSONS_A_UNIT).map(({lesson_id}) => ({lesson_id}));
  }
  // Keys of an object are strings, but a node refers to its unit by number, hence the conversion.
  // The former children of this category are replaced, so that it holds just the units filled
  // above.
  tree.category[tree.levels[LEVEL]!.children[1]!.node_id]!.children = units.map(([id]) => ({node_id: Number(id)}));
  // The tree has been changed in place, so the store gets it only once it is complete.
  store.dispatch({type: MergeActionType.miniCourse, payload: {miniCourseTree: tree}});
  return lessons;
}

/**
 * A row without a grade is a lesson that is not finished, and shows a lock.
 */
type Row = {lesson: LessonNode; uri: string; grade?: LessonGrade};

const PlainRow = React.memo(function PlainRow({lesson, uri, grade}: Row) {
  // A+ has an animation of its own. The other grades share one, and differ in the pictures put
  // into it.
  const medal =
    grade &&
    (grade === 'A+' ? medalAnimation('chapterA+', 'a-plus') : medalAnimation('chapterA', 'a', medalPictures[grade]));
  return (
    <View style={styles.row}>
      <Image source={{uri}} style={styles.icon} />
      <Text style={[styles.name, {fontFamily: appFont()}]}>{lesson.label}</Text>
      {medal ? (
        <LottieView {...medal} autoPlay loop={false} style={grade === 'A+' ? styles.bestMedal : styles.medal} />
      ) : (
        <Glyph name="lock" size={32} color="gray" />
      )}
    </View>
  );
});
/**
 * Kept outside the component, so that the list gets the same function at each render.
 */
const renderRow = ({item}: {item: Row}) => <PlainRow {...item} />;

/**
 * This gives a component with the rows bound to it. Each call makes a new component type, which
 * React would mount afresh, so `show` calls it once and not during a render.
 */
const plainList = (rows: Row[]) => () => (
  <FlatList
    {...pathWindow}
    testID="home-path"
    data={rows}
    keyExtractor={({lesson}) => String(lesson.lesson_id)}
    getItemLayout={(_, index) => ({index, offset: index * ROW, length: ROW})}
    renderItem={renderRow}
  />
);

const Stack = createNativeStackNavigator();
const ignore = () => {};
const Path = () => <Home onLessonClicked={ignore} />;

/**
 * Runs before the app does, so the offers are there at the first render. Without bottom banners,
 * `showingBottomBanner` is undefined.
 */
function addOffers() {
  const {banners = [], bottomBanners, entries} = commonOffers('zh');
  Config.CDN_URL = `${location.origin}/https-cdn/`;
  BannerManager.getInstance().setBanners(banners);
  store.dispatch(updateUser({showingBottomBanner: bottomBanners?.[0], overlayData: entries}));
}

/**
 * All data is in the store before the app is registered and run, so the page starts with the full
 * level and is not filled while it is measured.
 */
async function show(which: 'path' | 'offers' | 'plain', hasMedals: boolean) {
  DataDB.init();
  // The style of the home that has more to update while it scrolls.
  UserExpGroupManager.getInstance().checkV8HomeStyleSync = () => true;
  // The paths of the icons are looked up at the same time, but `Promise.all` keeps the order of
  // the lessons. With medals the four grades go round: lesson 0 has A+, lesson 3 has B-, lesson 4
  // has A+ again.
  const rows = await Promise.all(
    (await makeLevel()).map(async (lesson, i) => ({
      lesson,
      uri: await ResourceManager.getInstance().getResourceFilePath(lesson.icon),
      grade: hasMedals ? GRADES[i % GRADES.length] : undefined,
    })),
  );
  // Rows without a grade add no entry, so without medals the status is an empty object and no
  // lesson counts as finished.
  const lessonsFinishedStatus = Object.fromEntries(
    rows.flatMap(({lesson, grade}) => (grade ? [[lesson.lesson_id, grade]] : [])),
  );
  store.dispatch(updateUser({miniCourse: {currentLevelId: LEVEL, lessonsFinishedStatus}}));
  if (which === 'offers') addOffers();

  // The path with offers is the same page as the bare one; only the data set by `addOffers`
  // differs.
  const page = which === 'plain' ? plainList(rows) : Path;
  AppRegistry.registerComponent('home', () => () => (
    <Provider store={store}>
      <SafeAreaProvider>
        <NavigationContainer>
          <Stack.Navigator screenOptions={{headerShown: false}}>
            <Stack.Screen name="page" component={page} />
          </Stack.Navigator>
        </NavigationContainer>
      </SafeAreaProvider>
    </Provider>
  ));
  AppRegistry.runApplication('home', {rootTag: document.getElementById('root')});
}

Object.assign(window, {homeBench: {show}});

/**
 * The components above use these styles only when they render, which is after the whole module has
 * run.
 */
const styles = StyleSheet.create({
  row: {height: ROW, paddingHorizontal: 34, flexDirection: 'row', alignItems: 'center', gap: 14},
  icon: {width: 60, height: 60},
  name: {flex: 1, fontSize: 17},
  medal: {width: 45, height: 47},
  bestMedal: {width: 101.5, height: 106},
});
