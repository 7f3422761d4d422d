import type { Plugin } from 'vite';

const HINT = '//# allFunctionsCalledOnLoad\n';

/**
 * Has Chromium compile each file as a whole, beside the page's own work. Otherwise the page stops at every function that
 * is called for the first time, which takes a quarter of the start. Other browsers read a comment.
 */
export function compiledAhead(): Plugin {
  return {
    name: 'veltrana:compiled-ahead',
    applyToEnvironment: ({ name }) => name === 'client',
    generateBundle: {
      order: 'post', // only the first line counts, and the build puts lines of its own there
      handler(_, bundle) {
        for (const file of Object.values(bundle)) {
          if (file.type !== 'chunk') continue;
          file.code = HINT + file.code;
          const map = bundle[`${file.fileName}.map`];
          if (map?.type === 'asset') map.source = String(map.source).replace('"mappings":"', '$&;');
        }
      },
    },
  };
}
