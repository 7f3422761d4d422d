import { useEffect, useState } from 'react';

import { fetchWithPatience } from '@/lib/api/patience';
import type { Pdf } from '@/lib/personal-space/pdf';

export type PdfState =
  | { status: 'loading' | 'preparing' | 'not-loaded' | 'not-rendered' }
  | { status: 'ready'; pdf: Pdf };

/** Fetches a PDF whole and opens it. */
export function usePdf(url: string): PdfState {
  const [state, setState] = useState<PdfState>({ status: 'loading' });

  useEffect(() => {
    const leaving = new AbortController();
    const { signal } = leaving;
    const show = (next: PdfState) => signal.aborted || setState(next);

    async function load() {
      const reader = import('@/lib/personal-space/pdf').then(({ startPdfReader }) => startPdfReader(signal));
      const loaded = await Promise.all([fetchBytes(url, signal), reader]).catch(() => null);
      if (!loaded) return show({ status: 'not-loaded' });
      show({ status: 'preparing' });
      const [data, openPdf] = loaded;
      try {
        show({ status: 'ready', pdf: await openPdf(data) });
      } catch {
        show({ status: 'not-rendered' });
      }
    }
    void load();
    return () => leaving.abort();
  }, [url]);

  return state;
}

async function fetchBytes(url: string, signal: AbortSignal) {
  const answer = await fetchWithPatience(url, { signal });
  if (!answer.ok) throw new Error(`HTTP ${answer.status}`);
  return new Uint8Array(await answer.arrayBuffer());
}
