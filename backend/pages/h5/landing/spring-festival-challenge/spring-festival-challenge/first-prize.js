import {byLang, card, friend, make, picture, scene, showPage, takeLanguage} from '../../../shared/views.js';

await takeLanguage();
const set = picture('construction_set', 'friend.middle', 'Zometool Creator3');
showPage(
  'Zometool Creator3',
  scene(make('.words', make('strong', byLang('第1名奖励', 'The first prize'))), friend('rabbit_wave', 'left'), set),
  make(
    'main',
    card(
      byLang('小棒和小球，拼出大世界', 'Sticks and balls for a whole world'),
      make(
        'p',
        byLang(
          '每个小球有许多插孔，小棒有长有短。从三角形开始，拼出球、桥和城堡。',
          'Each ball takes many sticks, long and short ones. Begin with a triangle, and build globes, bridges and castles.',
        ),
      ),
    ),
    card(
      byLang('在玩中学', 'What you learn'),
      make('p', byLang('认识角、边和面，数一数，比一比。', 'Corners, edges and faces: count them and compare.')),
    ),
  ),
);
