const lesson = {
  sections: [
    {id: 1, name: '原理探究'},
    {id: 2, name: '趣味训练'},
    {id: 3, name: '综合测试'},
  ],
};

/** Lesson 1 of level 1 for the course test page, which reads it by its number; position 0 only fills the list. */
export const number_sequences_L1 = {lessons: [lesson, lesson]};
