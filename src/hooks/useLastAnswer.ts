import {useState} from 'react';

/** Returns the latest answer, and keeps the previous one while a request runs or when a request returns nothing. */
export function useLastAnswer<Answer extends object>(answer: Answer | false | null | undefined) {
  const [last, setLast] = useState(answer || undefined);
  if (answer && answer !== last) setLast(answer);
  return answer || last;
}
