import React, {useState} from 'react';
import {GradeWheel} from '#/pages/add-kid/views/GradeWheel';

const question = {
  topic: '请选择孩子的年级',
  title: '为您的孩子匹配合适的试题',
  options: ['小班', '中班', '大班', '一年级', '二年级', '三年级', '四年级+'],
};

type Props = {
  /** Place of the grade to begin with; a negative one selects none. */
  id: number;
  setGradeIndex: (index: number) => void;
};

/** Asks in Chinese, the only language of the test. */
export function GradeSelector({id, setGradeIndex}: Props) {
  const [selected, setSelected] = useState(id);

  function choose(index: number) {
    setSelected(index);
    setGradeIndex(index);
  }
  return <GradeWheel {...question} selected={selected} onChoose={choose} />;
}
