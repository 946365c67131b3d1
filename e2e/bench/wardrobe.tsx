// The outfits page of the wardrobe with any number of outfits, over an empty page.
import React from 'react';
import {AppRegistry, View} from 'react-native';
import {NavigationContainer} from '@react-navigation/native';
import {createNativeStackNavigator} from '@react-navigation/native-stack';
import {SafeAreaProvider} from 'react-native-safe-area-context';
import {Provider} from 'react-redux';
import {GLOBAL} from '#/common/Global';
import {STORE_DRESS_CONFIG_GRAPHQL, STORE_FINISH_GOLD_GUIDE} from '#/common/StorageKeys';
import {DecorationItemState} from '#/data/DataType';
import {DressPart, ResourceInfoListKeyType} from '#/data/Enumerations';
import type {DressItem, DressResource} from '#/data/types/dressUp';
import {DressUpManager} from '#/managers/DressUpManager';
import {FurnitureManager} from '#/managers/FurnitureManager';
import {ResourceInfoListManager} from '#/managers/ResourceInfoListManager';
import {RewardSystemManager} from '#/managers/RewardSystemManager';
import {DressContainer} from '#/pages/dress_up/DressContainer';
import {DataDB} from '#/service/DataDB';
import {store} from '#/state/DataStore';

const Stack = createNativeStackNavigator();
const Empty = () => <View />;
const parts = Object.values(DressPart);

/**
 * The parts take turns, and the number within a part grows by one after each full round, so
 * outfits `i` and `i + parts.length` have the same part and neighbouring ids. Ids stay distinct up
 * to 1000 outfits a part, after which they would run into the next thousand. Costs go from 100 to
 * 500 in steps of 50: outfit 10 costs 150.
 */
const makeOutfit = (_: unknown, i: number): DressItem => {
  const part = parts[i % parts.length]!;
  const id = part * 1000 + 1 + Math.floor(i / parts.length);
  return {id, part, cost: 100 + (i % 9) * 50, state: DecorationItemState.NotExchanged, type: 0};
};

async function prepare(count: number) {
  DataDB.init();
  DataDB.setItem(STORE_FINISH_GOLD_GUIDE, 'true');
  const outfits = Array.from({length: count}, makeOutfit);
  // The made outfits are stored before `load` is called below.
  DataDB.setUserItemList(STORE_DRESS_CONFIG_GRAPHQL, outfits);
  const lists = ResourceInfoListManager.getInstance();
  await lists.init();
  // This has to be read before `getResourceInfoList` is replaced below, which would give the made
  // records instead of the shipped ones.
  const shipped = lists.getResourceInfoList(ResourceInfoListKeyType.Dress)!;
  // Each gets the pictures of a real one.
  const records = outfits.map(({id, part}, i) => {
    // The shipped records are used in turn, so any number of outfits can be made from them, with
    // pictures repeating once they run out.
    const record = shipped[i % shipped.length]!;
    // Only the JSON data names the outfit, so it alone gets the made id and part; the other files
    // stay as they are. Copies are made, which leaves the shipped records unchanged.
    const dependencies = record.dependencies.map(file =>
      file.file_type === 'json_data'
        ? {...file, data: {...(file.data as DressResource), dress_id: id, type: part}}
        : file,
    );
    return {...record, resource_id: id, dependencies};
  });
  // Set on the shared instance, so whoever asks it for outfits from now on gets the made records.
  // Other kinds of resources are empty lists.
  lists.getResourceInfoList = kind => (kind === ResourceInfoListKeyType.Dress ? records : []);
  // The network is not measured.
  const nothing = async () => {};
  // These are replaced before `load` and before the page exists, so neither can start a real sync.
  // They stay async, so that a caller can still wait for them.
  DressUpManager.getInstance().syncDressData = nothing;
  FurnitureManager.getInstance().syncFurnitureData = nothing;
  RewardSystemManager.getInstance().syncRemoteCurCoins = nothing;
  DressUpManager.getInstance().load();

  AppRegistry.registerComponent('wardrobe', () => () => (
    <Provider store={store}>
      <SafeAreaProvider>
        <NavigationContainer ref={GLOBAL.navigator}>
          <Stack.Navigator screenOptions={{headerShown: false, animation: 'none'}}>
            <Stack.Screen name="Main" component={Empty} />
            <Stack.Screen name="DressUp" component={DressContainer} />
          </Stack.Navigator>
        </NavigationContainer>
      </SafeAreaProvider>
    </Provider>
  ));
  AppRegistry.runApplication('wardrobe', {rootTag: document.getElementById('root')});
  // The number comes from the manager and not from `count`, so the caller can see how many outfits
  // really arrived.
  return (await DressUpManager.getInstance().getDressList()).length;
}

const open = () => GLOBAL.navigator.navigate('DressUp');
/**
 * Returns to the empty page, from which `open` can be measured again.
 */
const close = () => GLOBAL.navigator.goBack();
Object.assign(window, {wardrobeBench: {prepare, open, close}});
