/*
 * Shows the wardrobe's rabbit in three settings: on its stage, trying on single items, and as
 * avatars in full suits. Rabbit first loads the resource list and puts a base outfit into the
 * store, and renders nothing until both are done. It brings its own store Provider, as the
 * gallery's root has none. Stage keeps the lights and the page type in local state and passes them
 * down.
 */
import React, {useCallback, useState} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import {Provider} from 'react-redux';
import {getAppSize, scaleSize} from '#/common/ScreenUtils';
import {AvatarView} from '#/component/AvatarView';
import {DressUpPageRabbitLottie} from '#/component/DressUpPageRabbitLottie';
import {MainButton} from '#/component/MainButton';
import {type DressPart, PageType, SubFurnitureType} from '#/data/Enumerations';
import {useLoaded} from '#/hooks/useLoaded';
import {partOf} from '#/managers/DressUpManager';
import {ResourceInfoListManager} from '#/managers/ResourceInfoListManager';
import {AnimationFloor} from '#/pages/dress_up/views/AnimationFloor';
import {AnimationRabbit} from '#/pages/dress_up/views/AnimationRabbit';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';

/** The stage of the wardrobe, with the rabbit's two sizes and the lights on its floor. */
function Stage() {
  // The button can just switch this on. The floor receives the setter too, so it is the one able
  // to switch it off again, after which the button works once more.
  const [isLit, setLit] = useState(false);
  const [pageType, setPageType] = useState<PageType>(PageType.Outfits);
  // The page type not shown now. It is both the label of the second button and the value that
  // button sets, so each press swaps the two.
  const other = pageType === PageType.Outfits ? PageType.Furniture : PageType.Outfits;
  const {width} = getAppSize();
  return (
    <>
      <View style={[styles.stage, {width, height: scaleSize(320, 480)}]}>
        <AnimationFloor
          width={width}
          height={scaleSize(120, 180)}
          playActiveAnimation={isLit}
          setPlayActiveAnimation={setLit}
        />
        <View style={styles.front}>
          <AnimationRabbit pageType={pageType} previewType={SubFurnitureType.blank} />
        </View>
      </View>
      <MainButton style={styles.button} label="Lights" onPress={() => setLit(true)} />
      <MainButton style={styles.button} label={other} onPress={() => setPageType(other)} />
    </>
  );
}

/**
 * What the avatars wear, from nothing to six items. No suit has two ids from the same thousand.
 * The joined ids serve as React keys, '1012,2001' for one, so two equal suits would clash.
 */
export const suits = [
  [],
  [1001],
  [1012, 2001],
  [1005, 2004, 4001],
  [1003, 3001, 5001],
  [1009, 2005, 6001],
  [1010, 2009, 4003, 7001],
  [1016, 2003, 3003, 5002, 6002, 7003],
];
/**
 * Shown one per rabbit, as a preview over the outfit in the store. The ids are also the keys, so
 * none may occur twice.
 */
const triedOn = [1005, 1016, 2004, 2005, 3001, 3003, 5002, 6001, 7002];

/** The rabbit on its stage, trying on one thing after the other, and its avatars. */
export function Rabbit() {
  // useCallback with no dependencies hands useLoaded the same function on each render.
  const isLoaded = useLoaded(
    useCallback(async () => {
      // Awaited before the outfit is set, so the dressed rabbits render with the resource list at
      // hand.
      await ResourceInfoListManager.getInstance().init();
      store.dispatch(updateUser({cur_dress: [1001, 2001, 5001]}));
      return true;
    }, []),
  );
  if (!isLoaded) return null;
  return (
    <Provider store={store}>
      <ScrollView contentContainerStyle={styles.page}>
        <Stage />
        <View style={styles.cast}>
          {triedOn.map(id => (
            <DressUpPageRabbitLottie
              key={id}
              style={styles.rabbit}
              isPreviewing
              exchangeDressItem={{id, part: partOf(id) as DressPart}}
            />
          ))}
          {suits.map(ids => (
            <AvatarView key={ids.join()} dressList={ids} />
          ))}
        </View>
      </ScrollView>
    </Provider>
  );
}

/**
 * `front` lifts the rabbit above the floor, which shares the stage with it.
 */
const styles = StyleSheet.create({
  page: {alignItems: 'center', gap: 12, backgroundColor: '#ffe9b8'},
  stage: {alignItems: 'center', justifyContent: 'flex-end', backgroundColor: '#7fc4f5'},
  front: {zIndex: 2},
  button: {width: 180},
  cast: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 24},
  rabbit: {width: 80, height: 125},
});
