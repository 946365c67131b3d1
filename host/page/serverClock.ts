/** Another time comes for everybody. Returns how far the server's clock is moved by now, in ms. */
export async function moveServerClock(change: {add_ms: number} | {set: number}) {
  const headers = {'content-type': 'application/json'};
  const reply = await fetch('/admin/clock', {method: 'POST', headers, body: JSON.stringify(change)});
  const {moved_ms}: {moved_ms: number} = await reply.json();
  return moved_ms;
}
