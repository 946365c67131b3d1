// Runs in every frame before its scripts, after the test has taken the clock. Timers, `Date`, `performance` and display
// frames follow that clock by themselves; Web Animations and CSS do so here. `underWay` holds what the clock has to
// wait for: open transactions, and end events that come with the next frame that is really painted.
const underWay = new Set();
window.underWay = underWay;

let last = performance.now();
const taken = new WeakSet();

function move(animation, passed) {
  if (!taken.has(animation)) {
    taken.add(animation);
    animation.pause();
    return;
  }
  const time = animation.currentTime + passed * animation.playbackRate;
  if (time < animation.effect.getComputedTiming().endTime) {
    animation.currentTime = time;
    return;
  }
  animation.finish();
  underWay.add(animation);
  window.realFrame(() => window.realFrame(() => underWay.delete(animation)));
}
requestAnimationFrame(function frame() {
  const now = performance.now();
  for (const animation of document.getAnimations()) move(animation, now - last);
  last = now;
  requestAnimationFrame(frame);
});

const begin = IDBDatabase.prototype.transaction;
IDBDatabase.prototype.transaction = function (...input) {
  const task = begin.apply(this, input);
  const end = () => underWay.delete(task);
  underWay.add(task);
  task.addEventListener('complete', end);
  task.addEventListener('abort', end);
  return task;
};
