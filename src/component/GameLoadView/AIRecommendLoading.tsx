import React, {memo} from 'react';
import {CocosLoadingStyle} from '#/data/DataType';
import {Log} from '#/utils/LogUtils';
import {LoadingFrame} from './LoadingFrame';
import {TestLoading, type TestLook} from './TestLoading';

interface Props {
  loadingType: CocosLoadingStyle;
  isLandscape: boolean;
}

/** The titles are Chinese in both builds. */
const animationResources: Partial<Record<CocosLoadingStyle, TestLook>> = {
  [CocosLoadingStyle.AIOral]: {title: '口算加练', motion: 'oral', reach: 80},
  [CocosLoadingStyle.AIStrengthen]: {
    title: '强化薄弱项',
    motion: 'strengthen',
    reach: 100,
  },
  [CocosLoadingStyle.AIReview]: {title: '复习巩固', motion: 'review', reach: 80},
};

function Content({loadingType, isLandscape}: Props) {
  const look = animationResources[loadingType];
  if (!look) Log.w('animationResources[loadingType] is undefined', animationResources, loadingType);
  return <TestLoading look={look} isLandscape={isLandscape} />;
}

/** Covers the start of recommended practice. */
export const AIRecommendLoading = memo(function AIRecommendLoading(props: Props) {
  return (
    <LoadingFrame>
      <Content {...props} />
    </LoadingFrame>
  );
});
