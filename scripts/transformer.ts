/// <reference types="node" />
// Runs in Metro's workers. Android and iOS get the same code for most modules, which is compiled once for both.
import * as worker from 'metro-transform-worker';

export * from 'metro-transform-worker';

const compiled = new Map<string, ReturnType<typeof worker.transform>>();

export const transform: typeof worker.transform = (config, projectRoot, file, data, options) => {
  const compile = () => worker.transform(config, projectRoot, file, data, options);
  // Metro replaces `Platform.OS` and `Platform.select` by the platform's own value. A picture can have a file for each
  // platform.
  if (options.platform === 'web' || options.type === 'asset' || data.includes('Platform')) return compile();
  if (!compiled.has(file)) compiled.set(file, compile());
  return compiled.get(file)!;
};
