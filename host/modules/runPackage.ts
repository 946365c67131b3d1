import {address} from '../libraries/files';

/** A file in the phone's storage runs as it is; for a shipped package the page's server has a web build. */
function sourceOf(path: string) {
  const file = address(path);
  return file.startsWith('/data/') ? file : `${/([\w-]+)\.\w+\.bundle$/.exec(path)?.[1]}.web.bundle`;
}

/** Resolves when the package has run and its modules are available. Rejects if it is missing or throws. */
export function runPackage(path: string) {
  // The high priority avoids waiting behind requests that hang, for which the browser holds back others.
  const script = Object.assign(document.createElement('script'), {src: sourceOf(path), fetchPriority: 'high'});
  const over = new AbortController();
  const done = new Promise<void>((resolve, reject) => {
    // A script that breaks off counts as loaded, too.
    const onError = ({error}: ErrorEvent) => document.currentScript === script && reject(error);
    window.addEventListener('error', onError, over);
    script.onload = () => resolve();
    script.onerror = () => reject(new Error(`The package "${path}" cannot be read.`));
  });
  document.head.append(script);
  return done.finally(() => over.abort());
}
