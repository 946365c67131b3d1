// For families without question cards: where they come from, and how it goes without them.
import {call} from '../../shared/app.js';
import {button, byLang, card, friend, make, onCdn, scene, showPage, takeLanguage} from '../../shared/views.js';

const printCards = () => call('urlNavigationService', {function: 'linkingOpenUrl', args: [{url: onCdn('cards.html')}]});
const typeFormula = () => call('jump2AppPage', {page: 'KeyboardExplain'});

await takeLanguage();
showPage(
  byLang('没有训练卡？', 'No cards yet?'),
  scene(
    make('.words', make('strong', byLang('没有卡也能学！', 'You can start without them!'))),
    friend('owl_search', 'left'),
    friend('rabbit_wave', 'right'),
  ),
  make(
    'main',
    card(
      byLang('自己输入算式', 'Type a calculation'),
      make(
        'p',
        byLang('想弄懂哪个算式，就输入哪个，马上看讲解。', 'Type any calculation and see how it is worked out.'),
      ),
      button('main', typeFormula, byLang('去输入', 'Type it')),
    ),
    card(
      byLang('打印训练卡', 'Print the cards'),
      make(
        'p',
        byLang(
          '在浏览器里打开训练卡，打印后剪开，就可以扫码了。',
          'Open the cards in your browser, print them and cut them out. Then scan away.',
        ),
      ),
      button('main', printCards, byLang('打开训练卡', 'Open the cards')),
    ),
  ),
);
