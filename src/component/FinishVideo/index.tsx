import React from 'react';
import {scaleSize_portrait as unit} from '#/common/ScreenUtils';
import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';
import {NextGameButton, ResetButton} from './buttons';
import {Celebration} from './Celebration';
import type {FinishedVideo} from './payout';

type Props = FinishedVideo & {
  /** Also called when the countdown ends, so it can be called twice. */
  onNext: () => void;
  onReplay: () => void;
};

/** Shown after a lesson's video: its stars and coins, and buttons to replay it or go on. Fills a landscape screen. */
export const FinishVideo = ({onNext, onReplay, ...video}: Props) => (
  <Celebration {...video} width={unit(420)}>
    <ResetButton picture={pictures.finish_replay} unit={unit} onPress={onReplay} />
    <NextGameButton picture={pictures.finish_next} unit={unit} text={byLang('进入训练', 'Play ')} onPress={onNext} />
  </Celebration>
);
