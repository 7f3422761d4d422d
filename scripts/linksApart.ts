import type { Plugin } from 'vite';

/**
 * tRPC keeps its client, which every page needs, in one module with its ways to the backend, and a module travels in one
 * file. The ways are taken from a copy, so that they can come after the sign-in page.
 */
export function linksApart(): Plugin {
  return {
    name: 'veltrana:links-apart',
    apply: 'build',
    enforce: 'pre',
    applyToEnvironment: ({ name }) => name === 'client',
    resolveId: {
      filter: { id: /^@trpc\/client$/ },
      async handler(source, importer, options) {
        if (!importer?.endsWith('/src/lib/api/links.ts')) return undefined;
        const module = await this.resolve(source, importer, { ...options, skipSelf: true });
        return module && { ...module, id: `${module.id}?links` };
      },
    },
  };
}
