import { readFileSync } from 'node:fs';
import { join } from 'node:path';

import type { PageSettings } from './settings.ts';

export type PageScripts = { main: string; bridge: string };

/** The two scripts that run at the start of every document: one in the page's world, one in the bridge script's. */
export function createPageScripts(settings: PageSettings, bridgeScripts: readonly string[]): PageScripts {
  const constants = `const SHELL_PAGE = ${JSON.stringify(settings)};`;
  const bridges = bridgeScripts.map(
    (source) => `function (require, module, exports, process, global) {${source}\n}`,
  );
  return {
    main: `(() => { ${constants}\n${readBundle('main-world.js')}\n})()`,
    bridge: `(() => { ${constants}\nconst SHELL_BRIDGE_SCRIPTS = [${bridges.join(',\n')}];\n${readBundle('bridge-world.js')}\n})()`,
  };
}

const readBundle = (name: string) => readFileSync(join(import.meta.dirname, name), 'utf8');
