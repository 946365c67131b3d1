import React, {useEffect, useState} from 'react';
import {View, type ImageStyle, type StyleProp} from 'react-native';
import {Config} from '#/common/Config';
import {Image} from '#/component/AppImage';
import type {CourseTree, HomeItem} from '#/data/types/course';
import type {ResourceImageRef} from '#/data/types/resources';
import {ResourceManager} from '#/managers/ResourceManager';
import {selectCourseTree} from '#/state/actions/UtilActions';
import {useAppSelector} from '#/state/AppStore';
import {Log} from '#/utils/LogUtils';
import {isLessonItem} from '../pathLayout';

type Search = {done: Promise<string>; uri?: string};
/** Each picture is looked up once per course tree, because lessons share pictures and rows remount. */
const searches = new WeakMap<CourseTree, Map<string, Search>>();

function searchFor(tree: CourseTree, icon: ResourceImageRef) {
  const ofTree = searches.get(tree) ?? new Map<string, Search>();
  searches.set(tree, ofTree);
  const begun = ofTree.get(icon.local);
  if (begun) return begun;
  const search: Search = {
    done: ResourceManager.getInstance()
      .getResourceFilePath(icon)
      .catch((error: unknown) => {
        Log.w('The phone cannot look for a picture : ', error);
        return Config.CDN_URL + icon.remote_url;
      })
      .then(uri => (search.uri = uri)),
  };
  ofTree.set(icon.local, search);
  return search;
}

/** Looks up the pictures of a path in advance, so that no row scrolls in without one. */
export function useLessonIcons(items: HomeItem[]) {
  const tree = useAppSelector(selectCourseTree);
  useEffect(() => {
    for (const {lesson_id} of items.filter(isLessonItem)) {
      const icon = tree?.lessons[lesson_id]?.icon;
      if (icon) searchFor(tree, icon);
    }
  }, [tree, items]);
}

/** A lesson's picture, shown on the first render if it was looked up before. */
export function LessonIcon({
  tree,
  icon,
  style,
}: {
  tree: CourseTree;
  icon: ResourceImageRef;
  style: StyleProp<ImageStyle>;
}) {
  const search = searchFor(tree, icon);
  const [late, setLate] = useState<string>();
  const known = search.uri;
  useEffect(() => {
    let isCurrent = true;
    if (!known) void search.done.then(uri => isCurrent && setLate(uri));
    return () => {
      isCurrent = false;
    };
  }, [search, known]);
  const uri = known ?? late;
  return uri ? <Image source={{uri}} style={style} /> : <View style={style} />;
}
