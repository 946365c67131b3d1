import type {Handler} from '../Context';

export const fields: Record<string, Handler> = {
  appResource: () => ({
    app_switch: {
      http_analyze_switch: 'off',
      intelligent_explanation_scanner_entrance: 'on',
      intelligent_explanation_get_cards_entrance: 'on',
    },
    learning_plan: {},
  }),
};
