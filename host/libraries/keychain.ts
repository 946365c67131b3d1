// Stored with the records of the developer toolbox, so that the device page shows them on every platform.
const entry = (server: string) => `toolbox/${server}`;

export async function getInternetCredentials(server: string) {
  const password = localStorage.getItem(entry(server));
  return password ? {server, username: '', password} : false;
}

export async function setInternetCredentials(server: string, _username: string, password: string) {
  localStorage.setItem(entry(server), password);
}
