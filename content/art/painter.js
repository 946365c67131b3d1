// A thread that renders pictures for render.ts.
import {parentPort} from 'node:worker_threads';
import {Resvg} from '@resvg/resvg-js';

parentPort.on('message', ({svg, options, port}) => port.postMessage(new Resvg(svg, options).render().asPng()));
