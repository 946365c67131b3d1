import React from 'react';
import {platform} from '../../../common/platform';
import {useHdMode} from '#/common/ScreenUtils';
import {OverFullScreen} from '#/component/OverFullScreen';
import {Landscape} from './Landscape';
import {Portrait} from './Portrait';

/** The seasonal coin challenge: a board, a web game that costs tickets, and prizes after the end. */
export function SpringFestivalChallenge() {
  const isHd = useHdMode();
  return (
    <>
      {isHd ? <Landscape /> : <Portrait />}
      {/* On iOS this modal screen covers the root's overlays, so it renders its own. */}
      {platform.name === 'ios' && <OverFullScreen />}
    </>
  );
}
