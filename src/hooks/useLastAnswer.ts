import {useState} from 'react';

/** The newest answer that there was: while a request runs, and after one without an answer, the last one stays. */
export function useLastAnswer<Answer extends object>(answer: Answer | false | null | undefined) {
  const [last, setLast] = useState(answer || undefined);
  if (answer && answer !== last) setLast(answer);
  return answer || last;
}
