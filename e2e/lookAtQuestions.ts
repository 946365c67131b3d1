/// <reference types="node" />
import path from 'node:path';
import type {Browser} from 'playwright-core';
import {makeQuestion} from '../content/questions/makeQuestion';
import {skills, type Skill} from '../content/questions/skills';
import {openDevice} from './driver';

/** Screens on one sheet, and the width of each in px. */
const sheets = {small: {across: 5, count: 10, width: 360}, tablet: {across: 3, count: 9, width: 600}};

/** One question of each form that the skill asks in, the wordiest; for the first also the way of a "Make it" lesson. */
function formsOf({code}: Skill) {
  const questions = Array.from({length: 60}, (_, seed) => makeQuestion(code, seed));
  const wordiestLast = questions.toSorted((a, b) => (a.ask.en + a.text).length - (b.ask.en + b.text).length);
  const forms = new Map(
    wordiestLast.map(({id, by, show, text, options, board}) => [
      [by, show.length > 0, text !== '', Boolean(options[0]?.show), board?.supply].join(),
      String(id),
    ]),
  );
  const ids = [...forms.values()];
  return questions.some(({board}) => board) ? ids : [...ids, `${ids[0]} place`];
}

/** Runs in the app's frame: the classes of what is cut off by the screen, or spills over its card. */
function findCutOff() {
  const parts = '.heading, .card, .sum > *, .answer, .key, .supply > *, .face > span, .canvas text';
  return [...document.querySelectorAll(parts)].flatMap(part => {
    const own = part.getBoundingClientRect();
    const around = part.parentElement!.closest('.canvas, .answer, .piece, .card, .stage')!.getBoundingClientRect();
    const beyond = Math.max(around.left - own.left, own.right - around.right, own.bottom - around.bottom - 4);
    return beyond > 1 ? [part.getAttribute('class') || part.textContent] : [];
  });
}

/**
 * Sheets of questions as the engine shows them: Chinese and English in turn, on the small phone and the tablet.
 * `asked` names makers, skill codes or question ids; without any, the first skill of every maker and argument is taken.
 */
export async function lookAtQuestions(browser: Browser, address: string, folder: string, asked: string[]) {
  const all = [...skills.values()];
  const chosen = asked.length
    ? all.filter(({code, maker}) => asked.includes(maker) || asked.includes(String(code)))
    : all.filter((skill, i) => all.findIndex(o => o.maker === skill.maker && o.argument === skill.argument) === i);
  const forms = [...chosen.flatMap(formsOf), ...asked.filter(word => /^\d{6,}( \w+)?$/.test(word))];
  const page = await browser.newPage();

  for (const layout of ['small', 'tablet'] as const) {
    const {across, count, width} = sheets[layout];
    const builds = layout === 'small' ? (['en', 'zh'] as const) : (['zh', 'en'] as const);
    const window = {width: 1750, height: 950};
    const devices = await Promise.all(
      builds.map(build => openDevice(browser, address, {layout, build, gallery: 'Quiz', window})),
    );
    for (const device of devices) await device.see(device.app.locator('.task'));
    for (let first = 0; first < forms.length; first += count) {
      const shots: string[] = [];
      for (const [i, form] of forms.slice(first, first + count).entries()) {
        const {app, advance, page: shown, errors} = devices[i % 2]!;
        await app.getByPlaceholder('Skill or question').fill(form);
        await shown.keyboard.press('Enter');
        await advance(50);
        const shot = await shown.locator('#app').screenshot({animations: 'disabled'});
        shots.push(`<img width=${width} src="data:image/png;base64,${shot.toString('base64')}">`);
        const faults = [...(await app.locator('body').evaluate(findCutOff)), ...errors.splice(0)];
        if (faults.length) console.log(`${form} on ${layout}, cut off or failed:`, ...faults);
      }
      const name = `Questions-${layout}-${String(first / count + 1).padStart(2, '0')}.png`;
      await page.setContent(
        `<main style="display:inline-grid;gap:6px;grid-template-columns:repeat(${across},auto)">${shots.join('')}</main>`,
      );
      await page.locator('main').screenshot({path: path.join(folder, name)});
      console.log(name, forms.slice(first, first + count).join(', '));
    }
    for (const device of devices) await device.close();
  }
}
