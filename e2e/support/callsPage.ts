import { QueryClientProvider, useIsMutating } from '@tanstack/react-query';
import { createTRPCClient } from '@trpc/client';
import type { AppRouter } from '@veltrana/backend/router';
import { createElement as element } from 'react';
import { createRoot } from 'react-dom/client';

import { Toaster } from '@/components/errors/Toaster';
import { api, apiClient, queryClient } from '@/lib/api';
import { PROCEDURE_ENDPOINT } from '@/lib/api/address';
import { createMutation, type MutationToastConfig } from '@/lib/api/createMutation';
import { postLink } from '@/lib/api/links';
import { uploadFiles } from '@/lib/api/uploads';
import { createKeepAliveProbe } from '@/lib/events/keepAliveProbe';

/** A page of nothing but the page's own ways to the backend, for a test to walk in each client. */
const calls = {
  readName: async () => (await apiClient.users.getUserDetails.query()).displayName,

  /** As those do whose input is too long for an address. */
  async readNameByPost() {
    const client = createTRPCClient<AppRouter>({ links: [postLink] });
    return (await client.users.getUserDetails.query()).displayName;
  },

  async readNameAndLeave() {
    const leaving = new AbortController();
    const details = apiClient.users.getUserDetails.query(undefined, { signal: leaving.signal });
    setTimeout(() => leaving.abort(), 100);
    return (await details).displayName;
  },

  readNextEvent: () =>
    new Promise<string>((resolve, reject) => {
      const stream = apiClient.sse.onEvent.subscribe(undefined, {
        onError: reject,
        onData({ data }) {
          stream.unsubscribe();
          resolve(data.eventId);
        },
      });
    }),

  isBackendReachable: createKeepAliveProbe({
    fetch: (url, options) => fetch(url, options),
    setTimer: setTimeout,
    clearTimer: clearTimeout,
    timeoutMs: 10_000,
    url: `${PROCEDURE_ENDPOINT}/internalUseOnly_utils.keepAlive`,
  }),

  async upload(content: string) {
    const file = new File([content], 'Gutachten.pdf', { type: 'application/pdf' });
    return uploadFiles('imageUploader', { files: [file], input: {} });
  },
};
export type Calls = typeof calls;
Object.assign(window, { calls });

type Consent = { decidedAt: string; gtm: boolean; posthog: boolean; v: 1 };
const consent: Consent = { decidedAt: '2026-03-01T10:00:00Z', gtm: false, posthog: false, v: 1 };

const TOASTS: MutationToastConfig[] = [
  {
    mode: 'progress',
    errorTitle: 'Nicht gespeichert',
    loading: 'Wird gespeichert ...',
    success: 'Gespeichert',
  },
  { mode: 'error-only' },
  { mode: 'silent' },
];

const SaveButtons = TOASTS.map((toast) => {
  const useSave = createMutation<Consent, Consent>(api.users.setCookieConsent, { toast });
  return function SaveButton() {
    const { mutate } = useSave();
    return [
      element('button', { key: 1, onClick: () => mutate(consent) }, toast.mode),
      element(
        'button',
        { key: 2, onClick: () => mutate({ ...consent, decidedAt: 'gestern' }) },
        `${toast.mode}, refused`,
      ),
    ];
  };
});

function Screen() {
  const isSaving = useIsMutating() > 0;
  return element(
    'main',
    { 'aria-busy': isSaving },
    SaveButtons.map((Button, index) => element(Button, { key: index })),
    element(Toaster),
  );
}

createRoot(document.body.appendChild(document.createElement('div'))).render(
  element(QueryClientProvider, { client: queryClient }, element(Screen)),
);
