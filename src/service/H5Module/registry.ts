type Listener = (answer: unknown) => unknown;

/** Functions that pages can call by id. None is removed, because a page may call an id more than once. */
const listeners = new Map<unknown, Listener>();

/** Ids count from 1. */
export function register(listener: Listener) {
  const id = listeners.size + 1;
  listeners.set(id, listener);
  return id;
}

export function fire(id: unknown, answer: unknown) {
  const listener = listeners.get(id);
  if (!listener) throw new Error(`No callback has the id ${id}`);
  return listener(answer);
}
