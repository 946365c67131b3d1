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
/** Many lessons share a picture, and rows come and go: each file is looked for once, until there is a new tree. */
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

/** Looks for the pictures of a path ahead of its rows, so that none of them scrolls in without one. */
export function useLessonIcons(items: HomeItem[]) {
  const tree = useAppSelector(selectCourseTree);
  useEffect(() => {
    for (const {lesson_id} of items.filter(isLessonItem)) {
      const icon = tree?.lessons[lesson_id]?.icon;
      if (icon) searchFor(tree, icon);
    }
  }, [tree, items]);
}

/** A lesson's picture; one that has been found before shows on the row's first render. */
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
