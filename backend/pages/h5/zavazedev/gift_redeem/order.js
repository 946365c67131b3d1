import {button, card, make, picture} from '../../shared/views.js';
import {ask, coins, giftPicture, param, showFailure, show, tell} from './shop.js';

const TITLE = '填写地址';
/** The same for each attempt, so that an order is paid once even after a lost reply. */
const order_id = `${Date.now()}-${Math.random().toString(36).slice(2)}`;

function field(name, label, attributes) {
  const input = Object.assign(make('input'), {name, required: true, maxLength: 200, ...attributes});
  return make('label.field', make('span', label), input);
}

function showThanks(gift) {
  const done = button('main', () => window.webGoBack(), '太好了');
  show(
    '兑换成功',
    make(
      'main.alone',
      card(
        '',
        make('.party', picture('rays', 'rays'), picture('confetti', 'confetti'), giftPicture(gift)),
        make('h2.center', `${gift.title}是你的了！`),
        make('p.center', '我们正在打包，发货时会告诉你。'),
        done,
      ),
    ),
  );
}

function showForm(gift) {
  const message = make('p.refusal');
  message.role = 'alert';
  const send = Object.assign(make('button.main', '确认兑换'), {type: 'submit'});
  const form = make(
    'form',
    field('name', '收货人', {autocomplete: 'name', placeholder: '家长的名字'}),
    field('phone', '手机号', {type: 'tel', inputMode: 'numeric', placeholder: '11位手机号'}),
    field('address', '地址', {autocomplete: 'street-address', placeholder: '省、市、区，街道和门牌号'}),
    message,
    send,
  );
  form.onsubmit = async event => {
    event.preventDefault();
    send.disabled = true;
    message.textContent = '';
    try {
      await ask('redeem_gift', {...Object.fromEntries(new FormData(form)), gift_id: gift.id, order_id});
      tell('UpdateCoin', {coin: -gift.coins});
      showThanks(gift);
    } catch (error) {
      message.textContent = error.name === 'Error' ? error.message : '网络开小差了，再试一次吧';
      send.disabled = false;
    }
  };
  show(
    TITLE,
    make(
      'main.alone',
      make('section.card.chosen', giftPicture(gift), make('.label', make('h2', gift.title), coins(gift.coins))),
      card('请家长帮忙填写', form),
    ),
  );
}

async function load() {
  try {
    showForm((await ask('gift_goods')).gifts.find(({id}) => id === param('gift')));
  } catch {
    showFailure(TITLE, load);
  }
}
void load();
