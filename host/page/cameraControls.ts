/*
 * Builds the tester's choice of a card for the camera, and the two sheets that the phone lays over
 * the app. Input goes into the device's settings through `set`, and `draw` brings the elements in
 * line with them, so it has to run after a change.
 */
import {questionCards} from '../../content/data/questionCards';
import {button, choice, group, make, type Control} from './controls';
import type {Device} from './Device';

/** The printed cards. One of them can be held before the camera. */
function cardTray(device: Device): Control {
  const {settings} = device;
  const options = questionCards.map(({name, text}) => make('option', {value: text}, name));
  const element = make(
    'select',
    {ariaLabel: 'Card before the camera', onchange: () => device.set({heldCode: element.value})},
    make('option', {value: ''}, 'No card'),
    ...options,
  );
  return {
    element,
    draw() {
      if (element.value !== settings.heldCode) element.value = settings.heldCode;
    },
  };
}
export const cameraControls = (device: Device) => group('Camera', cardTray(device));

/** The system's sheets over the app: the question for the camera permission, and the settings. */
export function systemSheets(device: Device): Control {
  // The device changes this object in place, so the reference stays current.
  const {settings} = device;
  const answer = (camera: 'allowed' | 'denied') => () => device.set({camera});
  // The choice shows every state but `allowed` as denied, even while the question is unanswered.
  const controls = {
    allow: button('Allow', answer('allowed')),
    deny: button('Deny', answer('denied')),
    camera: choice(
      'Camera',
      {allowed: 'Camera allowed', denied: 'Camera denied'},
      () => (settings.camera === 'allowed' ? 'allowed' : 'denied'),
      camera => device.set({camera}),
    ),
    back: button('Back to the app', () => device.set({appState: 'active'})),
  };
  const question = make(
    'div',
    {className: 'question', role: 'dialog', ariaLabel: 'Permission'},
    make(
      'article',
      {},
      make('p', {}, 'Allow this app to take pictures and record video?'),
      controls.allow.element,
      controls.deny.element,
    ),
  );
  const page = make(
    'div',
    {className: 'chat settings', role: 'dialog', ariaLabel: 'Settings'},
    make('header', {}, 'App info'),
    controls.camera.element,
    controls.back.element,
  );
  // `#screen` must be in the document before this call, or `append` fails on null.
  const element = document.querySelector<HTMLElement>('#screen')!;
  element.append(question, page);
  return {
    element,
    draw() {
      // An app that ends while asking leaves `asking` in the settings until the next start, so
      // `running` counts too.
      question.hidden = !device.running || settings.camera !== 'asking';
      // The app can also be in the background without its settings being open.
      page.hidden = !device.running || settings.appState !== 'background' || !device.isInSettings;
      for (const control of Object.values(controls)) control.draw();
    },
  };
}
