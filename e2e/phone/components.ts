/// <reference types="node" />
// Finds the app's components that have rendered a view.
import {Session} from 'node:inspector';
import {withSources} from './sources.js';

/** The part of React's own record of a view or a component that is read here. */
export type Fiber = {pendingProps: Record<string, unknown>; type?: unknown; return?: Fiber | null};

/** The position of a function in the source. Only the engine's debugger has it. */
function placeOf(component: unknown) {
  const session = new Session();
  const scripts = new Map<string, string>();
  let place = '';
  session.connect();
  session.on('Debugger.scriptParsed', ({params}) => void scripts.set(params.scriptId, params.url));
  session.post('Debugger.enable');
  Object.assign(globalThis, {component});
  session.post('Runtime.evaluate', {expression: 'component'}, (_, {result}) => {
    session.post(
      'Runtime.getProperties',
      {objectId: result.objectId!, ownProperties: true},
      (__, {internalProperties}) => {
        const location = internalProperties?.find(({name}) => name === '[[FunctionLocation]]')?.value?.value;
        if (location)
          place = `${scripts.get(location.scriptId)}:${location.lineNumber + 1}:${location.columnNumber + 1}`;
      },
    );
  });
  session.disconnect();
  return withSources(place);
}

/** The app's own components around a view, the nearest first. */
export function componentsAround(view: Fiber) {
  const places: string[] = [];
  for (let fiber: Fiber | null | undefined = view; fiber && places.length < 3; fiber = fiber.return) {
    // Those of `memo` and `forwardRef` are records.
    const {type, render} = Object(fiber.type) as {type?: unknown; render?: unknown};
    const component = [fiber.type, type, render].find(one => typeof one === 'function');
    const place = component ? placeOf(component) : '';
    if (place && !place.includes('node_modules')) places.push(place);
  }
  return places;
}
