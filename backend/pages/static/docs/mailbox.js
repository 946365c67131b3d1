// Links to the address for support, which is a setting of the app.
const {mailbox} = await (await fetch(new URL('../../h5/contact.json', import.meta.url))).json();
for (const link of document.querySelectorAll('.mailbox')) {
  Object.assign(link, {href: `mailto:${mailbox}`, textContent: mailbox});
}
