const lesson = {
  sections: [
    {id: 1, name: '原理探究'},
    {id: 2, name: '趣味训练'},
    {id: 3, name: '综合测试'},
  ],
};

const gradeCard = (level: number, pictureId: string, title: string, topics: string[]) => ({
  icon: {local: pictureId, remote_url: `zubrix/course/images/${pictureId}`},
  title,
  subtitle: topics.join('\n'),
  level_id: level,
  grade_id: level,
});

/** Sample course of level 1, for the course test page. */
export const number_sequences_L1 = {
  /** The page reads lesson 1 by its number; position 0 only fills the list. */
  lessons: [lesson, lesson],
  grades: [
    gradeCard(1, '3f8a1c5e7b20d941', '3-5岁（小班、中班）', ['10以内的数', '比较与分类', '认识图形']),
    gradeCard(2, '9d42e6b0a17c5f38', '5-7岁（大班、一年级）', ['数的分与合', '20以内加减法', '找规律']),
    gradeCard(3, '61c7f09d3e84ab25', '7-8岁（一、二年级）', ['100以内加减法', '表内乘除法', '长度与时间']),
    gradeCard(4, 'b5e03a7846d9c21f', '8-10岁（三、四年级）', ['多位数乘除法', '分数与小数', '周长与面积']),
  ],
  /** Curriculum standard of the level, in numbered paragraphs. */
  standards: [
    '1. 能手口一致地点数10以内的物体，并说出总数。',
    '2. 能比较两组物体的多少，知道10以内数的顺序。',
    '3. 能发现简单的排列规律，并接着排下去。',
  ],
};
