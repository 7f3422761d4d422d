import tls from 'node:tls';

/**
 * Node's `fetch` for people whose virus scanner or network looks into their connections. Their system trusts the
 * certificates that this takes, and so does the shell's own network stack, but Node has to be told.
 */
export async function fetchAsSystemTrusts(...request: Parameters<typeof fetch>): Promise<Response> {
  try {
    return await fetch(...request);
  } catch (error) {
    // Nothing has been sent yet: the connection never came about.
    if (!isCertificateRefused(error) || !trustSystemCertificates()) throw error;
    return fetch(...request);
  }
}

function isCertificateRefused(error: unknown) {
  const { cause } = error as { cause?: { code?: unknown } };
  return /CERT|SIGNATURE/.test(String(cause?.code));
}

/** Only when needed, because reading the system's store takes its time. An older Node cannot do it. */
function trustSystemCertificates() {
  const { getCACertificates, setDefaultCACertificates } = tls as Partial<CertificateStores>;
  if (!getCACertificates || !setDefaultCACertificates) return false;
  setDefaultCACertificates([...getCACertificates('default'), ...getCACertificates('system')]);
  return true;
}

type CertificateStores = {
  getCACertificates: (store: 'default' | 'system') => string[];
  setDefaultCACertificates: (certificates: string[]) => void;
};
