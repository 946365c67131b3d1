import {finishStep, type FinishFacts} from './finishStep';

const noon = new Date(2026, 2, 2, 12).getTime();
const midnight = new Date(2026, 2, 3).getTime();
const usual: FinishFacts = {channel: '应用宝', hasOneTapLogin: true, hasLoginLaunch: false, lastOffer: 0, now: noon};

test.each<[string, Partial<FinishFacts>, string]>([
  ['a learning tablet', {channel: '希沃', hasOneTapLogin: false, hasLoginLaunch: true, lastOffer: noon}, 'login'],
  ['a landscape tablet of another maker', {channel: '小霸王', hasOneTapLogin: false}, 'home'],
  ['a channel that is not told', {channel: undefined}, 'daily login'],
  ['no login by one tap', {hasOneTapLogin: false}, 'home'],
  ['asked on the launch page', {hasLoginLaunch: true}, 'home'],
  ['never offered', {}, 'daily login'],
  ['offered, and the day just ends', {lastOffer: noon, now: midnight - 1}, 'home'],
  ['offered yesterday', {lastOffer: noon, now: midnight}, 'daily login'],
])('%s', (_, facts, step) => expect(finishStep({...usual, ...facts})).toBe(step));
