// Shows testers the address to which the app's debug settings have changed that of this page.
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
// On a tablet, other pages use half of the width for a scene.
main.style =
  'margin: calc(var(--bar) + 8px) 0 0; padding-inline: max(16px, 50% - 260px); align-content: start; overflow-wrap: anywhere';
document.body.style.background = 'var(--sky)';
showPage('Test page', main);
document.querySelector('.bar').style.right = 0;
