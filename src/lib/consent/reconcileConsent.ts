import { CONSENT_VERSION, type ConsentRecord, type ConsentSelection } from './consentRecord';

/** A decision as the platform keeps it with the user's account. */
export type ServerConsentRecord = {
  decidedAt: string;
  gtm: boolean;
  posthog: boolean;
  v: typeof CONSENT_VERSION;
};

type Decision = { decidedAt: number; selection: ConsentSelection };

type ConsentReconciliation =
  | { action: 'none' }
  | ({ action: 'upload' } & Decision)
  | ({ action: 'writeCookie' } & Decision);

type Input = {
  cookie: ConsentRecord | undefined;
  now: number;
  server: ServerConsentRecord | null;
};

/** Decides which of two decisions counts: the one of this browser, or the one kept with the account. */
export function reconcileConsent({ cookie, now, server }: Input): ConsentReconciliation {
  const known = readServerDecision(server);
  if (!cookie) return known ? { action: 'writeCookie', ...known } : { action: 'none' };

  const { decidedAt, selection } = cookie;
  const isNewer = known && !isSameSelection(known.selection, selection) && (decidedAt ?? 0) > known.decidedAt;
  if (!known || isNewer) return { action: 'upload', decidedAt: decidedAt ?? now, selection };
  // Also where both agree: the cookie lives on from today.
  return { action: 'writeCookie', ...known };
}

export function toServerConsent({ gtm, posthog }: ConsentSelection, decidedAt: number): ServerConsentRecord {
  return { decidedAt: new Date(decidedAt).toISOString(), gtm, posthog, v: CONSENT_VERSION };
}

export function readServerDecision(server: ServerConsentRecord | null | undefined): Decision | undefined {
  const decidedAt = Date.parse(server?.decidedAt ?? '');
  if (server?.v !== CONSENT_VERSION || !Number.isFinite(decidedAt)) return undefined;
  return { decidedAt, selection: { gtm: server.gtm, posthog: server.posthog } };
}

function isSameSelection(one: ConsentSelection, other: ConsentSelection) {
  return one.gtm === other.gtm && one.posthog === other.posthog;
}
