import type {Greeting} from '#/data/types/popup';
import {optionalField} from './request';

export const greetings = {
  greetPopup: () =>
    optionalField<{popups: Greeting[] | null; read_today: boolean | null}>(
      'query greetPopup {greetPopup {popups {id choice_index} read_today}}',
    ),

  viewGreetPopup: (items: Greeting[]) =>
    optionalField<{status: boolean | null}>(
      'mutation viewGreetPopup($items: [GreetPopupInput!]!) {viewGreetPopup(items: $items) {status}}',
      {items},
    ),
};
