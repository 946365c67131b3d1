import {call} from '../../../../shared/app.js';
import {button, byLang, card, friend, make, scene, showPage, takeLanguage} from '../../../../shared/views.js';

await takeLanguage();
showPage(
  byLang('领课成功', 'Course added'),
  scene(friend('rabbit_cheer', 'middle')),
  make(
    'main',
    card(
      byLang('体验课准备好啦', 'Your trial lessons are ready'),
      byLang('和小兔一起开始吧！', 'Come and learn with Pipo!'),
    ),
    button('main', () => call('jump2LessonPage'), byLang('去上课', 'Start learning')),
  ),
);
