import {delay} from '#/utils';

/**
 * After `ms`, presses the element with this label or text, or with this line in its text. Of several, the one rendered
 * last.
 */
export async function press(name: string | RegExp, ms = 1000) {
  await delay(ms);
  const isCalled = (text: string | null) => (typeof name === 'string' ? text === name : name.test(text ?? ''));
  const things = document.querySelectorAll<HTMLElement>(
    '[aria-label], [role=button], [role=checkbox], [role=radio], [role=tab]',
  );
  [...things]
    .findLast(({ariaLabel, innerText}) => [ariaLabel, innerText.trim(), ...innerText.split('\n')].some(isCalled))
    ?.click();
}
