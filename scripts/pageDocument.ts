import { resolve } from 'node:path';

import { build, type Plugin, runnerImport } from 'vite';

const root = resolve(import.meta.dirname, '..');

/**
 * Completes the page document: `<script src="/src/boot/…">` becomes an inline script, since it has to run before
 * anything is loaded, and `<!--initial-shell-->` the skeletons, drawn by the page's own components.
 */
export function pageDocument({ backendUrl, release }: { backendUrl: string; release: string }): Plugin {
  const define = {
    __BACKEND_URL__: JSON.stringify(backendUrl),
    __BOOT_REPORT_URL__: JSON.stringify('/api/monitoring/boot'),
    __RELEASE__: JSON.stringify(release),
  };

  return {
    name: 'veltrana:page-document',
    applyToEnvironment: ({ name }) => name === 'client',
    generateBundle() {
      // Open pages ask for it, to learn that a newer build was deployed.
      const source = JSON.stringify({ release });
      this.emitFile({ type: 'asset', fileName: 'version.json', source });
    },
    transformIndexHtml: {
      order: 'pre',
      async handler(html) {
        const sources = [...html.matchAll(/<script src="(\/src\/boot\/[^"]+)"><\/script>/g)];
        const scripts = await Promise.all(sources.map(([, source]) => bundleScript(source!, define)));
        const withScripts = sources.reduce(
          (text, [tag], index) => text.replace(tag, () => `<script>${scripts[index]}</script>`),
          html,
        );
        return htmlInjectInitialShell(withScripts);
      },
    },
  };
}

async function bundleScript(source: string, define: Record<string, string>) {
  const result = await build({
    configFile: false,
    logLevel: 'warn',
    root,
    define,
    resolve: { alias: { '@': resolve(root, 'src') } },
    build: {
      write: false,
      // Old enough to run, and to report, where the bundle itself does not.
      target: 'es2018',
      lib: { entry: resolve(root, `.${source}`), formats: ['iife'], name: 'boot' },
    },
  });
  const [output] = Array.isArray(result) ? result : [result];
  if (!output || !('output' in output)) throw new Error(`Nothing was built from ${source}`);
  return output.output[0].code.trim().replaceAll('</', '<\\/');
}

async function htmlInjectInitialShell(html: string) {
  const { module } = await runnerImport<{ renderInitialShell: () => string }>(
    resolve(root, 'src/boot/initialShellMarkup.tsx'),
    { configFile: false, logLevel: 'warn', root, resolve: { alias: { '@': resolve(root, 'src') } } },
  );
  return html.replace('<!--initial-shell-->', module.renderInitialShell);
}
