/*
 * Follows a guest from the wardrobe through registration and back. The outfit is asked for before
 * the login, so the app must remember it: at the end a selected button has to say that it is
 * received.
 */
import {prepareChild} from './child';

const {atHome} = prepareChild({family: 'kindergarten'});

test('a guest who registers for an outfit comes back to the wardrobe, and the rabbit wears it', async () => {
  const guest = await atHome();
  const {app, see, tap} = guest;
  await guest.openWardrobe();
  await guest.closeTips();
  await tap(guest.outfits());
  await tap('注册领取');
  await tap('去注册');
  await guest.road.logInByCode();
  await see('恭喜获得注册奖励');
  await tap('知道了');
  await see(app.locator('[role=button][aria-selected=true]').filter({hasText: '已领取', visible: true}));
  expect(guest.errors).toEqual([]);
  await guest.close();
});
