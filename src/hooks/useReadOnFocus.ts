import {useState} from 'react';
import {useWhileFocused} from './useWhileFocused';

/** What `read` gives whenever the page comes to the front: other pages have changed it meanwhile. */
export function useReadOnFocus<Value>(read: () => Value) {
  const [value, setValue] = useState(read);
  useWhileFocused(() => setValue(read()), [read]);
  return value;
}
