import { QueryClientProvider } from '@tanstack/react-query';
import { renderHook } from '@testing-library/react';
import type { CollectionDocument } from '@veltrana/shared/personal-space/records';
import { afterEach, expect, test } from 'vitest';

import { queryClient } from '@/lib/api';
import { unsavedTexts } from '@/lib/unsavedTexts';
import { forgetUnsavedText } from '@/lib/userData';

import { useDocumentText } from './useDocumentText';

afterEach(() => forgetUnsavedText());

const paragraph = (text: string) => ({
  type: 'doc' as const,
  content: [{ type: 'paragraph', content: [{ type: 'text', text }] }],
});
const saved = { jsonContent: paragraph('Gliederung'), textContent: 'Gliederung' };

test('text that an earlier version has kept is there, until it is saved or thrown away', () => {
  const begun = { content: paragraph('Gutachten'), text: 'Gutachten', saved: saved.jsonContent };
  unsavedTexts.keep('document:1', () => begun);
  const open = () =>
    renderHook(() => useDocumentText({ id: '1', name: 'Skript', ...saved } as CollectionDocument), {
      wrapper: ({ children }) => <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>,
    }).result;

  const { current } = open();
  expect([current.text.textContent, current.isUnsaved, current.isKnown(saved)]).toEqual([
    'Gutachten',
    true,
    true,
  ]);
  current.drop();
  expect(open().current.text).toEqual(saved);
});
