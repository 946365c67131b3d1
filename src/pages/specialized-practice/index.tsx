import React from 'react';
import {FocusAwareStatusBar} from '#/component/FocusAwareStatusBar';
import {PageRoot} from '#/pages/PageRoot';
import {Landscape} from './Landscape';
import {Portrait} from './Portrait';
import {Sky} from './Sky';

/** The recommended practice, mental and listening sums, and the button to the wrong-problem book. */
export function SpecializedPractice() {
  return (
    <PageRoot titleBar={null} background={<Sky />} landscapeView={<Landscape />} portraitView={<Portrait />}>
      <FocusAwareStatusBar
        translucent
        hidden={false}
        backgroundColor="transparent"
        barStyle="light-content"
        showHideTransition="fade"
      />
    </PageRoot>
  );
}
