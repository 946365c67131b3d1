// Shows testers the address that the app's debug settings have made of the page's own.
import {call} from '../../shared/app.js';
import {button, card, make, onCdn, showPage} from '../../shared/views.js';

const fact = (name, value) => make('.row', make('.label', name, make('small', value)));
const openBridgeTest = () =>
  call('jump2AppPage', {page: 'CommonWeb', source: onCdn('h5/landing/bridge-test/bridge-test.html'), docFlow: true});

const main = make(
  'main',
  card('Address', fact('Host', location.host), fact('Path', location.pathname)),
  card('Query', ...Array.from(new URLSearchParams(location.search), ([name, value]) => fact(name, value))),
  button('main', openBridgeTest, 'Bridge test'),
);
main.style = 'margin-top: calc(var(--bar) + 8px); overflow-wrap: anywhere';
document.body.style.background = 'var(--sky)';
showPage('Test page', main);
