import {BackHandler} from './BackHandler';

type Button = {text?: string; onPress?: () => void};

const style = {
  back: 'position:fixed;inset:0;z-index:1000;display:grid;place-items:center;background:#0006;font:16px Arial,sans-serif',
  box: 'width:270px;padding:20px;border-radius:14px;background:white;white-space:pre-line;text-align:center',
  button: 'display:block;width:100%;margin-top:12px;padding:10px;border:0;border-radius:8px;font:inherit',
};

function add(parent: HTMLElement, tag: string, css: string, text = '') {
  const element = document.createElement(tag);
  element.style.cssText = css;
  element.textContent = text;
  parent.append(element);
  return element;
}

/** The system's own dialog. It covers the whole app, and only its buttons close it. */
export const Alert = {
  alert(title: string, message = '', buttons: Button[] = [{}]) {
    const backKey = BackHandler.addEventListener('hardwareBackPress', () => true);
    const back = add(document.body, 'div', style.back);
    const box = add(back, 'div', style.box);
    box.setAttribute('role', 'alertdialog');
    add(box, 'b', 'display:block', title);
    add(box, 'span', '', message);
    for (const {text = 'OK', onPress} of buttons) {
      add(box, 'button', style.button, text).addEventListener('click', () => {
        back.remove();
        backKey.remove();
        onPress?.();
      });
    }
  },
};
