import { readFile } from 'node:fs/promises';

import type { Session } from 'electron';

import { isAppUrl } from '@/lib/desktop/contract';

import { buildContentSecurityPolicy } from '../shared/content-security-policy';
import { hashInlineScriptsInHtml } from '../shared/inline-script-hashes';
import { config } from './config';

const POLICY_HEADER = 'content-security-policy';

/** Fixed for the run; a development server's page runs without one. */
let policy: string | null = null;

export async function installContentSecurityPolicy(session: Session, indexPath: string) {
  if (config.isDev) return;

  const scriptHashes = await hashInlineScripts(indexPath);
  const contentSecurityPolicy = buildContentSecurityPolicy({ ...config, scriptHashes });
  policy = contentSecurityPolicy;
  session.webRequest.onHeadersReceived(({ responseHeaders, url }, respond) => {
    respond(
      isAppUrl(url)
        ? { responseHeaders: { ...responseHeaders, [POLICY_HEADER]: [contentSecurityPolicy] } }
        : {},
    );
  });
}

/** The program's own answers carry the policy themselves: not every shell shows them to its header hook. */
export function withContentSecurityPolicy(response: Response): Response {
  if (policy) response.headers.set(POLICY_HEADER, policy);
  return response;
}

/** None when the document cannot be read: its inline scripts are then blocked, the bundle still runs. */
async function hashInlineScripts(indexPath: string) {
  return hashInlineScriptsInHtml(await readFile(indexPath, 'utf8').catch(() => ''));
}
