/** What an invitation says, by language. */
export const InviteShareTexts = {
  zh: {
    share_list: [
      {content: '全新的数学练习体验，从此刻开始'},
      {content: '趣味练习唤醒思维，原来数学如此有趣'},
      {content: '算术辅导神器，教学练测全搞定'},
      {content: '更高效更有趣的数学练习，每个孩子都值得拥有'},
      {content: '专为4-12岁孩子打造，让孩子从此爱上数学'},
    ],
  },
  en: {
    share_list: [
      {content: 'Tibbo Math-Download FREE for your kids!'},
      {content: 'Give your kids a fun MATH day today!'},
    ],
  },
};
