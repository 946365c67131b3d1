import React, {type ReactNode} from 'react';
import {CustomizeModal} from '#/component/CustomizeModal';

/** A backdrop that blocks touches and leaves the back key to the screen below. */
export function DimLayer({color = 'rgba(0, 0, 0, 0.7)', children}: {color?: string; children: ReactNode}) {
  return (
    <CustomizeModal visible isFitted style={{backgroundColor: color}}>
      {children}
    </CustomizeModal>
  );
}
