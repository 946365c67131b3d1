/** Runs a write that the start or a screen can do without. The key-value store throws when the phone's storage is full. */
export function tryWrite(write: () => void) {
  try {
    write();
  } catch (error) {
    console.warn('The store refuses a write : ', error);
  }
}
