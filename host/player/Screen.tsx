import React, {type Ref} from 'react';
import {HEIGHT, WIDTH} from '../../content/clips';

const FULL = {
  position: 'absolute',
  width: '100%',
  height: '100%',
  background: '#000',
  fontFamily: 'FZCuYuan-M03S-RN',
  userSelect: 'none',
} as const;

/** What a video is drawn into. It fills the view, black where the picture leaves room. */
export const Screen = ({ref, isFilled, onTap}: {ref: Ref<SVGSVGElement>; isFilled?: boolean; onTap(): void}) => (
  <svg
    onClick={onTap}
    viewBox={`0 0 ${WIDTH} ${HEIGHT}`}
    preserveAspectRatio={`xMidYMid ${isFilled ? 'slice' : 'meet'}`}
    style={FULL}
  >
    {/* Cuts off what reaches over the picture's edges. */}
    <svg ref={ref} width={WIDTH} height={HEIGHT} />
  </svg>
);
