/*
 * Plays the tournament as a guest in the English tablet build. Signing up comes after the prize,
 * so the final balance shows that the new account has kept the guest's coins.
 */
import {prepareContest} from './contest';

const {atHome} = prepareContest({build: 'en', layout: 'tablet', family: 'guest'});

test('on the tablet too, a guest joins a tournament and wins coins, which a new account keeps', async () => {
  const kid = await atHome();
  await kid.tap(kid.button('Explore'));
  await kid.tap(kid.button(/^Sum Sprint/));
  await kid.readRules();
  await kid.joinAsGuest();
  await kid.playByHand();
  await kid.likePlayer();

  await kid.winPrize();
  await kid.tap('Got it');
  await kid.signUp();
  await kid.openWardrobe();
  await kid.expectBalance();
  expect(kid.errors).toEqual([]);
  await kid.close();
});
