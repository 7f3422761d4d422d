import '@/main';
import { useState } from 'react';
import { createRoot } from 'react-dom/client';

import { ErrorBoundary } from '@/components/errors/ErrorBoundary';
import { apiClient } from '@/lib/api';
import { reportError } from '@/lib/logger';
import { componentRootOptions } from '@/lib/monitoring';
import { holdUnsavedChangesGuard } from '@/lib/unsavedChanges';

/** The real page, with handles on what a browser's driver cannot bring about. */
export type PageHandles = typeof handles;

let saveText: (() => void) | undefined;

const handles = {
  /** Any request: the answer may be a refusal. */
  askBackend: () => void apiClient.internalUseOnly_utils.keepAlive.query().catch(() => {}),

  holdUnsavedText: () => void (saveText = holdUnsavedChangesGuard()),
  saveText: () => saveText?.(),

  failOften(count: number) {
    for (let i = 0; i < count; i += 1) reportError(new Error('Immer dasselbe'), { operation: 'loop.step' });
  },

  /** Shows parts in place of the app. One that is pressed breaks with its message. */
  showParts(parts: readonly { name: string; message: string }[]) {
    document.getElementById('root')!.hidden = true;
    createRoot(document.body.appendChild(document.createElement('main')), componentRootOptions).render(
      parts.map(({ name, message }) => (
        <ErrorBoundary key={name} name="part">
          <Part name={name} message={message} />
        </ErrorBoundary>
      )),
    );
  },
};

Object.assign(window, { pageHandles: handles });

function Part({ name, message }: { name: string; message: string }) {
  const [isBroken, setIsBroken] = useState(false);
  if (isBroken) throw new TypeError(message);
  return (
    <button type="button" aria-label={name} onClick={() => setIsBroken(true)}>
      {name}
    </button>
  );
}
