/*
 * Renders one printable HTML page with a card for each question, showing its formula beside a QR
 * code that holds its text. The stylesheet, the markup of a card and the page are plain strings
 * joined on each call.
 */
import {encodeQR} from 'qr';
import {questionCards} from './questionCards';

/**
 * In print, two columns of 92mm and their 5mm gap need 189mm of the 194mm that A4 leaves. The
 * screen padding would leave only 184mm and so one column, which is why print drops it.
 */
const style = `
@font-face { font-family: Rounded; src: url(/android_asset/fonts/rounded.otf); }
* { box-sizing: border-box; margin: 0; }
@page { size: A4; margin: 8mm; }
body {
  display: grid; grid-template-columns: repeat(auto-fit, 92mm); gap: 5mm; justify-content: center; padding: 5mm;
  background: #f5f7fa; color: #1f273e; font: 13px/1.4 Rounded, sans-serif; print-color-adjust: exact;
}
section {
  display: grid; grid-template: auto 1fr / 1fr 38mm; gap: 2mm 3mm; height: 62mm; padding: 4mm; overflow: hidden;
  border-radius: 6mm; background: linear-gradient(#6e48f5, #4f3cbb); break-inside: avoid;
}
header { grid-column: 1 / 3; color: #fff; font-size: 15px; }
.qr { align-self: start; padding: 2mm; border-radius: 4mm; background: #fff; }
.qr svg { display: block; width: 100%; height: auto; }
.side { position: relative; }
h2 {
  padding: 3mm 1mm; border-radius: 4mm; background: #fff; font-size: 19px; font-weight: normal; text-align: center;
}
.fraction { display: inline-grid; margin: 0 2px; font-size: 14px; line-height: 1.2; vertical-align: middle; }
.fraction :last-child { border-top: 2px solid; }
img { position: absolute; bottom: -7mm; left: 9mm; width: 22mm; }
@media print { body { padding: 0; background: none; } }`;

/**
 * Turns `{{1/2}}` into two spans that the style stacks as a fraction. The lazy groups keep two
 * fractions in one formula apart. Only the first `()` is widened, with spaces that HTML doesn't
 * collapse.
 */
const stacked = (formula: string) =>
  formula
    .replace('()', '(&nbsp;&nbsp;)')
    .replace(/\{\{(.*?)\/(.*?)\}\}/g, '<span class="fraction"><span>$1</span><span>$2</span></span>');

const card = ({name, text}: {name: string; text: string}) => `
<section>
  <header>数感训练卡 · Question card</header>
  <div class="side"><h2>${stacked(name)}</h2><img src="h5/pictures/owl_search.png" alt="" /></div>
  <div class="qr">${encodeQR(text, 'svg', {border: 1})}</div>
</section>`;

/** A page to print the question cards from. */
export const cardSheet = () => `<!doctype html>
<html lang="zh">
<head>
<meta charset="utf-8" />
<meta name="viewport" content="width=device-width" />
<title>数感训练卡 · Question cards</title>
<style>${style}
</style>
</head>
<body>${questionCards.map(card).join('')}
</body>
</html>
`;
