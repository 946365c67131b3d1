import sevenZip from '7z-wasm';

/** Written without times, so that equal contents give equal bytes. */
export async function pack7z(files: Record<string, string>) {
  const {FS: disk, callMain} = await sevenZip({print: () => {}});
  disk.mkdir('/in');
  disk.chdir('/in');
  for (const name of Object.keys(files).toSorted()) disk.writeFile(name, files[name]!);
  const code: unknown = callMain(['a', '-mtm-', '/archive.7z', '*']);
  if (code) throw new Error(`7z cannot pack: ${code}`);
  return disk.readFile('/archive.7z');
}
