/*
 * Builds the rabbit's animation for a list of outfit ids and loads its pictures in an effect, so a
 * caller gets undefined until the first load succeeds. `foldersOf` tells the loader where each
 * picture may lie, and a request counter decides which of several overlapping loads may set the
 * state.
 */
import {useEffect, useRef, useState} from 'react';
import type {AnimationObject} from 'lottie-react-native';
import {DRESS_UP, RESOURCE_PACK_PATH, RESOURCES_PACK_IN_WRITABLEPATH} from '#/common/Constants';
import {motions} from '#/resource/generated';
import {newest} from '#/utils';
import {getAssetsPath, getWritablePath} from '#/utils/FileUtils';
import {itemFolders} from '#/utils/itemPicture';
import {logFailure} from '#/utils/logFailure';
import {embedPictures} from '#/utils/lottieFiles';
import {buildDressedRabbitSource, SHADOW} from './buildDressedRabbitSource';

const RABBIT_PICTURES = 'lottie_res/images/dress/';
const ownPictures: unknown[] = [SHADOW, ...Object.values(DRESS_UP).flat()];
/**
 * Pictures of the rabbit itself are looked up only among the shipped assets. For an outfit, the
 * writable pack folder is listed ahead of the shipped one.
 */
const foldersOf = (picture: unknown) =>
  ownPictures.includes(picture)
    ? [getAssetsPath(RABBIT_PICTURES)]
    : [
        getWritablePath(RESOURCE_PACK_PATH + itemFolders.Outfits),
        getAssetsPath(RESOURCES_PACK_IN_WRITABLEPATH + itemFolders.Outfits),
      ];

type RabbitTemplate = 'dressing_All' | 'dressing_idle01' | 'dressing_idle01_new';

/** The rabbit keeps its previous outfit until the pictures of the new one are loaded. */
export function useDressedRabbit(template: RabbitTemplate, ids: readonly number[], isHideShadow = false) {
  const [rabbit, setRabbit] = useState<AnimationObject>();
  const request = useRef(0);
  // Each sync brings a new list, mostly with the same outfits.
  const key = ids.join();
  useEffect(() => {
    const isLatest = newest(request);
    void logFailure('The dressing of the rabbit', async () => {
      const dressed = buildDressedRabbitSource(motions[template], key.split(',').map(Number), isHideShadow);
      const source = await embedPictures(dressed, foldersOf);
      // Loads may end in a different order than they began, so an outfit that was replaced
      // meanwhile must not overwrite the newer one.
      if (isLatest()) setRabbit(source);
    });
  }, [template, key, isHideShadow]);
  return rabbit;
}
