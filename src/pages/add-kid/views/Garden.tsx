import React from 'react';
import {Companion} from '#/pages/novice_questionnaire/view/Companion';
import {GuideHills} from '#/pages/novice_questionnaire/view/GuideScene';

/** The garden of the first questions, behind a form's steps. The rabbit jumps for joy at each new answer. */
export const Garden = ({answer}: {answer?: string}) => (
  <>
    <GuideHills />
    <Companion who="rabbit" answer={answer} />
  </>
);
