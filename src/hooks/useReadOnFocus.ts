import {useState} from 'react';
import {useWhileFocused} from './useWhileFocused';

/** Returns the result of `read`, which runs again on each focus because other pages may have changed the value. */
export function useReadOnFocus<Value>(read: () => Value) {
  const [value, setValue] = useState(read);
  useWhileFocused(() => setValue(read()), [read]);
  return value;
}
