import React, {memo} from 'react';
import type {CocosLoadingStyle} from '#/data/DataType';
import {LoadingFrame} from './LoadingFrame';
import {TestLoading, type TestLook} from './TestLoading';

export {ANIMATION_DURATION} from './timeline';
export const backgroundColor = 'white';

interface Props {
  loadingType: CocosLoadingStyle;
  isLandscape: boolean;
}

/** The title is Chinese in both builds. */
const look: TestLook = {
  title: '错题消灭',
  motion: 'wrong_problems',
  reach: 80,
};

/** Covers the start of a test with problems that the kid has answered wrong before. */
export const WrongProblemsLoading = memo(function WrongProblemsLoading({isLandscape}: Props) {
  return (
    <LoadingFrame>
      <TestLoading look={look} isLandscape={isLandscape} />
    </LoadingFrame>
  );
});
