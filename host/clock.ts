// The device's clock as the device page sets it: what the app reads as the time is moved by the offset. A test's
// clock was there before and lies below, so it goes on to rule both.
import {device} from './libraries/device';

const Real = Date;
const {settings} = device;
const now = () => Real.now() + settings.clockOffset;

window.Date = new Proxy(Real, {
  apply: () => new Real(now()).toString(),
  construct: (_, input: ConstructorParameters<typeof Date>) => (input.length ? new Real(...input) : new Real(now())),
  get: (_, key) => (key === 'now' ? now : Reflect.get(Real, key)),
});
