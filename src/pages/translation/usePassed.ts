import {useEffect, useState} from 'react';

/** How many of these moments have passed. They are ms since the view was shown, in rising order, and never change. */
export function usePassed(moments: readonly number[]) {
  const [passed, setPassed] = useState(0);
  useEffect(() => {
    const timers = moments.map((moment, index) => setTimeout(() => setPassed(index + 1), moment));
    return () => timers.forEach(clearTimeout);
  }, [moments]);
  return passed;
}
