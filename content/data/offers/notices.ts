import type {Topic} from './types';

const notice = (id: number, popup_type: 'DemoCourse' | 'Shipping') => ({
  popups: [{id, popup_type, popup_priority: 30, image: ''}],
});

/** Both have a fixed design, so their records carry nothing but the type. */
export const notices: Topic = () => ({
  ready: {'demo course': notice(301, 'DemoCourse'), shipping: notice(302, 'Shipping')},
});
