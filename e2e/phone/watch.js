// A thread of its own, which ends a run that hangs and says where.
import fs from 'node:fs';
import {Session} from 'node:inspector';
import {workerData} from 'node:worker_threads';
import {withSources} from './sources.js';

/** In ms of real time, which only a fault uses up, however busy the machine is. */
const LIMIT = 180_000;

function end(places) {
  const where = places.length ? places.join('\n') : 'it waits for a request or a native call';
  // `console.log` needs the thread that hangs.
  fs.writeSync(1, `The phone's clock has not moved for ${LIMIT / 60_000} minutes: ${withSources(where)}\n`);
  process.kill(process.pid, 'SIGKILL');
}

let before = -1;
setInterval(() => {
  const [steps] = workerData;
  if (steps !== before) {
    before = steps;
    return;
  }
  const session = new Session();
  const scripts = new Map();
  session.connectToMainThread();
  session.on('Debugger.scriptParsed', ({params}) => scripts.set(params.scriptId, params.url));
  session.on('Debugger.paused', ({params}) => {
    const places = params.callFrames.map(({location: {scriptId, lineNumber, columnNumber}}) =>
      [scripts.get(scriptId), lineNumber + 1, columnNumber + 1].join(':'),
    );
    end(places.filter(place => place.includes('/debug/')));
  });
  session.post('Debugger.enable');
  session.post('Debugger.pause');
  // Pauses too, where nothing else runs.
  session.post('Runtime.evaluate', {expression: '0'});
}, LIMIT);
