import type {Topic} from './types';

const notice = (id: number, popup_type: 'DemoCourse' | 'Shipping') => ({id, popup_type, popup_priority: 30, image: ''});

/** Sent automatically when an order of the gift shop is on its way. */
export const shipping = notice(302, 'Shipping');

/** Both have a fixed design, so their records carry nothing but the type. */
export const notices: Topic = () => ({
  ready: {'demo course': {popups: [notice(301, 'DemoCourse')]}, shipping: {popups: [shipping]}},
});
