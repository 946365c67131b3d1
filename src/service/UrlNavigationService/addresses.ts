// Which user data each address gets.
import {settings} from '../../../common/settings';
import {isOwnOrigin, originOf} from '#/utils/isOwnOrigin';

export const withQuery = (address: string, name: string, value = '') =>
  `${address}${address.includes('?') ? '&' : '?'}${name}=${encodeURIComponent(value)}`;

/** Only the app's own pages get the token. */
export const withToken = (address: string, token?: string) =>
  token && isOwnOrigin(address) ? withQuery(address, 'user_token', token) : address;

export const isSurvey = (address: string) => originOf(address)?.replace(/^\w+:\/\/|:\d+$/g, '') === settings.surveyHost;

/** The origins are compared too: a prefix that ends with its host would match a longer host. */
export const isCustomerContact = (address: string) =>
  address.startsWith(settings.customerContact) && originOf(address) === originOf(settings.customerContact);
