/** Fails while it renders, to try the error boundary around its route. */
export function ErrorPage(): null {
  throw new globalThis.Error('我错了');
}
export {ErrorPage as Error};
