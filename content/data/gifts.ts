/**
 * The gifts of the shop; the picture of each is "gift_" and its id. Only the Chinese build has the shop, because
 * nothing is sent abroad.
 */
export const gifts = [
  {id: 'stickers', coins: 120, title: '小兔贴纸', note: '一套四张，随处可贴'},
  {id: 'pencils', coins: 260, title: '彩虹铅笔', note: '六支装，写作业更开心'},
  {id: 'notebook', coins: 480, title: '星空笔记本', note: '封面会在夜里发光'},
  {id: 'cube', coins: 900, title: '三阶魔方', note: '转得顺，不卡顿'},
  {id: 'blocks', coins: 1600, title: '木头积木', note: '三十块，边角都磨圆了'},
  {id: 'rabbit', coins: 2800, title: '毛绒小兔', note: '抱着它睡，梦里都是糖'},
] as const;
