import React, {useState} from 'react';
import {platform} from '../../../../common/platform';
import {BeginnerQuestionsManager} from '#/managers/BeginnerQuestionsManager';
import {gradeIndexOf} from '../editedKid';
import {GradeWheel} from './GradeWheel';

type Props = {
  setGradeIndex: (index: number) => void;
  /** `subid` of the kid that is edited. */
  id?: number;
};

/** Asks for the grade with the question for new families, whose options are in the order of `GRADE_MAP`. */
export function GradeSelector({setGradeIndex, id}: Props) {
  const [question] = useState(() => BeginnerQuestionsManager.getInstance().getQuestions()[1]);
  const [selected, setSelected] = useState(() => gradeIndexOf(id));
  return (
    <GradeWheel
      topic={question?.topic}
      title={question?.title}
      options={question?.options}
      selected={selected}
      hasOutline={platform.name !== 'harmony'}
      onChoose={setSelected}
      // The form can be sent before the wheel has come to rest.
      onTurn={setGradeIndex}
    />
  );
}
