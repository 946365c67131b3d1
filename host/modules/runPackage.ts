/**
 * "bundles/business.android.bundle" is the package "business", which the server of the page has as a web build.
 * Done when it has run: then its modules can be reached.
 */
export function runPackage(path: string) {
  const name = /([\w-]+)\.\w+\.bundle$/.exec(path)?.[1];
  return new Promise<void>((resolve, reject) => {
    const script = document.createElement('script');
    script.src = `${name}.web.bundle`;
    script.onload = () => resolve();
    script.onerror = () => reject(new Error(`The package "${path}" cannot be read.`));
    document.head.append(script);
  });
}
