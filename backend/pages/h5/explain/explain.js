// Shows the way to a formula's result. The address has the formula after "text=".
import {byLang, make, picture} from '../shared/views.js';
import {explainFormula} from './formula.js';
import {ruleNames} from './ruleNames.js';

/** The screen around this page accepts only these messages, and has no bridge. */
const tell = (type, fields) =>
  // eslint-disable-next-line unicorn/require-post-message-target-origin -- the web view's channel takes none
  window.ReactNativeWebView?.postMessage(JSON.stringify({...fields, type}));

/** More characters may not fit into a line of the smallest phone. */
const LONG = 15;

/** A fraction is stacked, and a blank has room for a number. */
function showPiece({text, isNew}) {
  const parts = text.split(/\{\{(.*?)\/(.*?)\}\}/);
  const shown = parts.map((part, place) => {
    if (place % 3 === 0) return part;
    return (
      place % 3 === 1 &&
      make('span.fraction', ...[part, parts[place + 1]].map(row => make('span', row.replace('()', '( )'))))
    );
  });
  const kind = text === '()' ? '.blank' : /^[-+×÷=]$/.test(text) ? '.operator' : '';
  // Lines break after an operator only, unless a number fills a whole one.
  const length = text.length > LONG ? '.long' : '';
  return [make(`span.piece${kind}${length}${isNew ? '.new' : ''}`, shown), kind === '.operator' && make('wbr')];
}
/** Highlights the part that the next step works on. */
function showLine(pieces, isResult) {
  const line = make('p.line', isResult && make('span.piece.operator.equals', '='));
  let marked;
  for (const piece of pieces) {
    if (!piece.isNext) marked = undefined;
    else if (!marked) line.append((marked = make('span.next')));
    if (piece.text.includes('{{')) marked?.classList.add('tall');
    (marked ?? line).append(...showPiece(piece).filter(Boolean));
  }
  return line;
}

/**
 * Cards appear one after the other. From this one on the delay stays the same, so that later cards are there when the
 * user scrolls.
 */
const MAX_DELAYED = 8;

const conclusions = {
  value: ['算出来了！', 'Solved!'],
  blank: ['找到了！', 'Found it!'],
  check: ['对了，两边一样大！', 'Right, both sides are the same!'],
};

function showExplanation({kind, start, steps, result}) {
  const cards = [
    make('.card.start', showLine(start)),
    ...steps.map(({rule, line}) =>
      make('li.card.step', make('h2', byLang(...ruleNames[rule])), showLine(line, kind === 'value')),
    ),
    make(
      '.card.result',
      make('', make('h2', byLang(...conclusions[kind])), showLine(result)),
      picture('rabbit_cheer', 'rabbit'),
    ),
  ];
  cards.forEach((card, place) => (card.style.animationDelay = `${Math.min(place, MAX_DELAYED) * 0.35}s`));
  return make('main', picture('owl_search', 'owl'), cards[0], make('ol', cards.slice(1, -1)), cards.at(-1));
}

const showRefusal = () =>
  make(
    'main',
    picture('owl_search', 'owl'),
    make(
      '.card.refused',
      make('h2', byLang('这个算式我还不会讲', 'I can’t explain this one yet')),
      make('p', byLang('看看有没有打错，或者换一个算式试试。', 'Check it for a typo, or try another one.')),
    ),
  );

tell('loadingProgress', {progress: 0.4});
const explanation = explainFormula(new URLSearchParams(location.search).get('text') ?? '');
document.body.append(explanation ? showExplanation(explanation) : showRefusal());
tell('loadingProgress', {progress: 0.7});
// Without its picture or font the page can still be read.
const ready = [...document.images].map(image => image.decode());
await Promise.allSettled([document.fonts.load('16px Rounded'), ...ready]);
tell(explanation ? 'onLoadSuccess' : 'onLoadFailed');
