/** A response and its text. Rejects when they take longer than `timeout` ms. */
export async function fetchText(address: string, init: RequestInit, timeout: number) {
  const stop = new AbortController();
  const timer = setTimeout(() => stop.abort(), timeout);
  try {
    const response = await fetch(address, {...init, signal: stop.signal});
    // Also within the time limit: in a browser the body arrives after the response, and may never be complete.
    return {response, text: await response.text()};
  } catch (error) {
    throw stop.signal.aborted ? 'Request Timeout' : `Request reject(${error})`;
  } finally {
    clearTimeout(timer);
  }
}
