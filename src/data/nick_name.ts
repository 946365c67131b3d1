const words = (text: string): readonly string[] => text.trim().split(/\s+/);

/** A nickname is two of these words at random, joined by a point, so every pair must suit a child. */
export const nick_name = {
  nick_name_1: words(`
  sunny happy merry jolly lucky brave clever gentle cosy bouncy breezy bright calm cheery curious dreamy eager
  fluffy friendly fuzzy giggly golden honest jazzy kind lively mellow mighty nimble patient playful quick shiny
  smiling snappy speedy starry tiny warm witty`),
  nick_name_2: words(`
  otter panda rabbit robin badger beaver bunny camel dolphin duckling fawn finch foal fox gecko hamster hedgehog
  heron kitten koala ladybird lamb lemur llama mole owl parrot penguin pony puffin puppy salmon seal sparrow
  squirrel swan tiger turtle whale wren`),
  nick_name_3: words(`
  apple acorn biscuit bubble button candle cherry cloud clover comet cookie daisy feather honey island kite
  lantern lemon maple marble meadow melon moon muffin noodle ocean orbit peach pebble petal pickle pocket puddle
  rainbow river rocket snowflake star sunflower teapot`),
};

/** Two words are listed twice, and so come up twice as often. */
export const ADJECTIVE_WORDS_ZH = words(`
  活泼的 开朗的 稳重的 勇敢的 大方的 有智慧的 英勇的 坚毅的 自信的 坚强的 顽强的 理智的 冷静的 闪亮的
  善良的 快乐的 可爱的 聪明的 醒目的 精明的 机灵的 灵活的 诚实的 羞涩的 细心的 热情的 安静的 平和的
  勤奋的 勤劳的 刻苦的 无私的 宽容的 乐观的 耐心的 谦虚的 忠实的 成熟的 优秀的 无敌的 端庄的 礼貌的
  爽朗的 直爽的 朴素的 优雅的 纯朴的 稚气的 俊秀的 清秀的 聪颖的 聪慧的 灵动的 纯洁的 幽默的 敏捷的
  斯文的 忠厚的 爽快的 直爽的 豪爽的 耿直的 健谈的 执着的 风趣的 坦荡的 杰出的 虚心的 多彩的 多才的
  创新的 博学的 正义的 高尚的 活跃的 踏实的 实在的 狂热的 潇洒的 友好的 豁达的 稳健的 温和的 独立的
  外向的 果断的 机敏的 兴奋的 友爱的 坦荡的 坦率的 体贴的 无畏的 务实的 轻松的 愉悦的 愉快的 欢快的
  欢乐的 开心的 舒畅的 幸福的 狂喜的 得意的 快活的 喜悦的 尽情的`);

export const NOUN_WORDS_ZH = words(`
  探险者 探索者 发现者 开拓者 航行者 创造者 预言者 先驱者 探路者 挑战者 研究员 飞行员 领航员 宇航员
  科研员 指挥员 司令员 观察员 司号员 监督员 警备员 总动员 指导员 科学家 冒险家 发明家 地理家 数学家
  音乐家 化学家 艺术家 文学家 团长 士兵 工程师 水手 舵手 军人 牛仔 医生 管家 教授 记者 电工 太空人
  建筑师 特种兵 队长 机械工`);
