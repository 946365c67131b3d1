// Shifts the app's `Date` by the clock offset that is set on the device page. In a browser test, `Date` is already the
// test's clock, which keeps control.
import {device} from './libraries/device';

const Real = Date;
const {settings} = device;
const now = () => Real.now() + settings.clockOffset;

window.Date = new Proxy(Real, {
  apply: () => new Real(now()).toString(),
  construct: (_, input: ConstructorParameters<typeof Date>) => (input.length ? new Real(...input) : new Real(now())),
  get: (_, key) => (key === 'now' ? now : Reflect.get(Real, key)),
});
