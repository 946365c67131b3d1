import React, {memo} from 'react';
import type {HomeItem, HomeUnitItem} from '#/data/types/course';
import {selectCourseTree} from '#/state/actions/UtilActions';
import {useAppSelector} from '#/state/AppStore';
import {isLessonItem} from '../pathLayout';
import type {ExtraData} from './extraData';
import {FirstUnit} from './FirstUnit';
import {LessonItem} from './LessonItem';
import {UnitDividerLabel} from './UnitDividerLabel';

function UnitItem({item: {node_id, index}, currentLevelId}: {item: HomeUnitItem; currentLevelId: number}) {
  const label = useAppSelector(state => selectCourseTree(state)?.courses[node_id]?.label ?? '');
  return <UnitDividerLabel label={label} unitIndex={index} id={node_id} currentLevelId={currentLevelId} />;
}

/** A row of the path. */
export const Item = memo(function Item({item, extraData}: {item: HomeItem; extraData: ExtraData}) {
  if (isLessonItem(item)) return <LessonItem item={item} extraData={extraData} />;
  if (item.type === 'firstUnit') return <FirstUnit extraData={extraData} />;
  return <UnitItem item={item} currentLevelId={extraData.currentLevelId} />;
});
