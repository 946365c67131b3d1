import {landingPage} from '#/data/reportPages';
import type {RouteParams} from '#/data/routes';

/** What the route "Discover" shows, as a tab or as a page of its own. */
export const discoverPage = (): RouteParams['Discover'] => ({
  source: landingPage('discover'),
  bgcolor: 'transparent',
  tintColor: '#ffffff',
  docFlow: false,
  title: '',
  isFullScreen: true,
});
