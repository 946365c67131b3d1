import {useRef, useState} from 'react';

/** Runs one request at a time; the page lies behind a cover while `loading`. */
export function useWhileLoading() {
  const [loading, setLoading] = useState(false);
  const isBusy = useRef(false);

  async function whileLoading(request: () => Promise<void>) {
    if (isBusy.current) return;
    isBusy.current = true;
    setLoading(true);
    try {
      await request();
    } finally {
      isBusy.current = false;
      setLoading(false);
    }
  }
  return {loading, whileLoading};
}
