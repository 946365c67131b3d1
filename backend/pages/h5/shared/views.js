// Building blocks of all pages. Their styles are in page.css.
import {call} from './app.js';

/** Await this before rendering any text. */
export async function takeLanguage() {
  document.documentElement.lang = (await call('getAppDataSource')).AppLang;
}
export const byLang = (zh, en) => (document.documentElement.lang === 'en' ? en : zh);

/** `kind` is a tag with its classes: "p.note". Strings become text nodes, never markup. */
export function make(kind, ...children) {
  const [tag, ...classes] = kind.split('.');
  const element = document.createElement(tag || 'div');
  element.className = classes.join(' ');
  element.append(...children.flat().filter(Boolean));
  return element;
}

export const onCdn = path => new URL(`../../${path}`, import.meta.url).href;
export const image = (path, look = '', alt = '') =>
  Object.assign(make(`img.${look}`), {src: onCdn(path), alt, draggable: false});
export const picture = (name, look, alt) => image(`h5/pictures/${name}.png`, look, alt);

export const button = (look, onclick, ...children) => Object.assign(make(`button.${look}`, ...children), {onclick});
export const card = (heading, ...children) => make('section.card', heading && make('h2', heading), ...children);

/** A row of a card that leads somewhere. `title` and `note` are in Chinese and English. */
export const link = (sign, onclick, title, note) =>
  button(
    'row.link',
    onclick,
    picture(`sign_${sign}`),
    make('.label', byLang(...title), note && make('small', byLang(...note))),
  );

/** "privacy" or "terms", on a page of its own. */
export const openDocument = name =>
  call('jump2AppPage', {
    page: 'CommonWeb',
    source: onCdn(`static/docs/${name}_${byLang('cn', 'en')}.html`),
    docFlow: true,
    tintColor: '#000000',
  });

/**
 * A button that sends the user's text. If `send` throws, `failure` is shown above the button, which can be pressed
 * again.
 */
export function sendButton(label, failure, send) {
  const status = Object.assign(make('p.refusal'), {role: 'status'});
  async function submit() {
    control.disabled = true;
    status.textContent = '';
    try {
      await send();
    } catch {
      status.textContent = failure;
      control.disabled = false;
    }
  }
  const control = button('main', submit, label);
  return [status, control];
}

/** One of the cast, who jumps when touched. */
export function friend(name, side) {
  const element = picture(name, `friend.${side}`);
  const jump = {translate: ['0 0', '0 -26px', '0 0'], easing: ['ease-out', 'ease-in']};
  element.onpointerdown = () => element.animate(jump, 420);
  return element;
}

export const scene = (...children) =>
  make('.scene', make('.sky', picture('cloud', 'cloud'), picture('cloud', 'cloud.far')), make('.stage', ...children));

/** The app overlays its back arrow on the bar, which gives the arrow a background when the cards scroll under it. */
export function showPage(title, ...children) {
  document.title = title;
  document.body.replaceChildren(make('header.bar', make('h1', title)), ...children);
}
addEventListener('scroll', () => document.body.classList.toggle('scrolled', scrollY > 8));
