import {byLang} from '#/utils';

/** Read out for the tabs, which show pictures only. By the tab's key. */
export const tabLabels = (): Record<string, string> => ({
  11000: byLang('墙纸', 'Wallpaper'),
  12000: byLang('地板', 'Floor'),
  13000: byLang('窗户', 'Windows'),
  14000: byLang('挂画', 'Pictures'),
  15000: byLang('地毯', 'Carpets'),
  16000: byLang('柜子', 'Cupboards'),
  17000: byLang('沙发', 'Sofas'),
  18000: byLang('灯', 'Lamps'),
  19000: byLang('玩具', 'Toys'),
  1000: byLang('衣服', 'Clothes'),
  2000: byLang('帽子', 'Hats'),
  3000: byLang('耳机', 'Headphones'),
  4000: byLang('眼镜', 'Glasses'),
  5000: byLang('鞋子', 'Shoes'),
  6000: byLang('手持物', 'Hand-held'),
  7000: byLang('背包', 'Bags'),
});
