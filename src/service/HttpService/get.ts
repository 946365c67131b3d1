/** Values go out as they are: callers encode them. */
export function get(address: string, parameters?: Record<string, unknown>) {
  const query = Object.entries(parameters ?? {}).map(([name, value]) => `${name}=${value}`);
  const whole = parameters ? address + (address.includes('?') ? '&' : '?') + query.join('&') : address;
  return fetch(whole, {headers: {'Content-Type': 'application/json'}});
}
