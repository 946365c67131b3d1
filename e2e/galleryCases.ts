import type {Backend} from './backend';
import type {OpenDevice} from './driver';
import {roadOf} from './road';

/** For screenshots: hides the list of cases, and shows a page that is not painted otherwise. */
export const caseStyle = 'body {opacity: 1 !important} [data-testid=starts] {display: none}';

/** The cases of the gallery's view `Overlays` on a device that shows the home. */
export function casesOf(device: OpenDevice, backend: Pick<Backend, 'readInbox'>) {
  const list = device.app.getByTestId('starts');
  const choose = (name: string) => list.getByRole('button', {name, exact: true}).click();
  return {
    /** All names, or those with one of `words`. */
    async names(words: string[] = []) {
      await choose('Overlays');
      const [, ...names] = await list.getByRole('button').allInnerTexts();
      await choose('Close');
      const found = names.filter(name => !words.length || words.some(word => name.includes(word)));
      if (!found.length)
        throw new Error(`No case of "Overlays" has this name: ${words.join(', ')}. Known:\n${names.join('\n')}`);
      return found;
    },
    /** `wait`: long enough for every entrance. */
    async open(name: string, wait = 4500) {
      await choose('Overlays');
      await choose(name);
      await device.advance(wait);
    },
    /** Back to the home by a new start. Returns the errors since the last one. */
    async leave() {
      const errors = device.errors.splice(0);
      await device.panel('Restart');
      await roadOf(device, backend).seeHome();
      return errors;
    },
  };
}
