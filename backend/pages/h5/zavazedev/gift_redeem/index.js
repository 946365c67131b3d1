import {button, card, friend, make, scene} from '../../shared/views.js';
import {ask, coins, giftPicture, open, param, showFailure, show, tell} from './shop.js';

const TITLE = '实物兑换';

function shelf(gift, balance) {
  const missing = gift.coins - balance;
  return button(
    `card.goods${missing > 0 ? '.dear' : ''}`,
    () => (missing > 0 ? tell('JumpRnPage', {page: 'GoldStrategy'}) : open('order', {gift: gift.id})),
    giftPicture(gift),
    make('h2', gift.title),
    make('small', gift.note),
    make('.price', coins(gift.coins), make('span.hint', missing > 0 ? `还差${missing}` : '换它')),
  );
}

const notice = () =>
  card(
    '',
    make(
      '.row',
      make('.label', '打开通知，礼物发货马上知道'),
      button('chip', () => tell('OpenPush'), '打开'),
    ),
  );

async function load() {
  try {
    const shop = await ask('gift_goods');
    show(
      TITLE,
      scene(
        make('.words', make('strong', '金币换好礼'), make('.balance', coins(shop.coins))),
        friend('rabbit_cheer', 'left'),
        friend('fox_cheer', 'right'),
      ),
      make(
        'main',
        make(
          '.shelves',
          shop.gifts.map(gift => shelf(gift, shop.coins)),
        ),
        param('open_push') === 'false' && notice(),
        button(
          'card.link',
          () => open('orders'),
          make('span', '我的订单'),
          make('span.count', String(shop.orders.length)),
        ),
      ),
    );
  } catch {
    showFailure(TITLE, load);
  }
}
// Also loads when the kid returns from another page, because the browser may show the old state.
addEventListener('pageshow', load);
