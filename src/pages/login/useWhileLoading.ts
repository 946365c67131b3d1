import {useRef, useState} from 'react';
import {logFailure} from '#/utils/logFailure';

/** Runs one request at a time; the page is covered while `loading`. */
export function useWhileLoading() {
  const [loading, setLoading] = useState(false);
  const isBusy = useRef(false);

  async function whileLoading(request: () => Promise<unknown>) {
    if (isBusy.current) return;
    isBusy.current = true;
    setLoading(true);
    await logFailure('The request of the login page', request);
    isBusy.current = false;
    setLoading(false);
  }
  return {loading, whileLoading};
}
