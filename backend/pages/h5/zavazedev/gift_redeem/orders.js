import {button, card, make, picture} from '../../shared/views.js';
import {ask, giftPicture, showFailure, show, tell} from './shop.js';

const TITLE = '我的订单';
const WECHAT = 'trovane_gift';

const dayOf = time => new Date(time).toLocaleDateString('zh-CN', {month: 'long', day: 'numeric'});

function row({gift_id, at, shipped_at}, gifts) {
  const gift = gifts.find(({id}) => id === gift_id);
  return make(
    '.row',
    giftPicture(gift),
    make('.label', gift.title, make('small', `${dayOf(at)}兑换`)),
    make(`span.chip${shipped_at ? '' : '.waiting'}`, shipped_at ? '已发货' : '打包中'),
  );
}

function help() {
  const copy = button(
    'chip',
    () => {
      tell('CopyWechat', {message: WECHAT});
      copy.textContent = '已复制';
    },
    '复制',
  );
  return card('礼物有问题？', make('.row', make('.label', '客服微信', make('small', WECHAT)), copy));
}

async function load() {
  try {
    const {orders, gifts} = await ask('gift_goods');
    const list = orders.map(order => row(order, gifts));
    const none = [picture('rabbit_wave', 'middle'), make('p.center', '还没有订单，去挑一件喜欢的吧')];
    show(TITLE, make('main.alone', card('', list.length ? list : none), help()));
  } catch {
    showFailure(TITLE, load);
  }
}
void load();
