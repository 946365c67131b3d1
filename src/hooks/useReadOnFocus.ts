import {useCallback, useState} from 'react';
import {useFocusEffect} from '@react-navigation/native';

/** What `read` gives whenever the page comes to the front: other pages have changed it meanwhile. */
export function useReadOnFocus<Value>(read: () => Value) {
  const [value, setValue] = useState(read);
  useFocusEffect(useCallback(() => setValue(read()), [read]));
  return value;
}
