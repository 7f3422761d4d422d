import { type BuildEnvironmentOptions, createBuilder, type PluginOption } from 'vite';

type Options = BuildEnvironmentOptions & { plugins?: PluginOption[] };

/** Builds the page into a folder of its own, with the settings that stand in the environment. */
export async function buildPage(outDir: string, { plugins, ...build }: Options = {}) {
  const builder = await createBuilder({
    environments: { client: { build: { outDir, sourcemap: false, ...build } } },
    logLevel: 'error',
    mode: 'localhost',
    plugins,
  });
  await builder.build(builder.environments.client!);
}
