/*
 * Renders pages and a layout and reads `document.title` once their effects have run or been
 * cleaned up.
 */
import { cleanup, render } from '@testing-library/react';
import type { ReactNode } from 'react';
import { expect, test } from 'vitest';

import { usePageTitleUpdate } from './usePageTitleUpdate';

function Layout({ children }: { children?: ReactNode }) {
  usePageTitleUpdate('Bibliothek', { fallback: true });
  return children;
}

function Page({ title }: { title: string }) {
  usePageTitleUpdate(title);
  return null;
}

test("a page's own title wins over its layout's", () => {
  // React runs a child's effects before its parent's, so with a single kind of effect the layout
  // would write last.
  render(
    <Layout>
      <Page title="Schuldrecht" />
    </Layout>,
  );
  expect(document.title).toBe('Schuldrecht - Veltrana');
});

test('leaving a page takes back its title, and no other', () => {
  const page = render(<Page title="Forum" />);
  render(<Page title="Dashboard" />);
  page.unmount();
  expect(document.title).toBe('Dashboard - Veltrana');
  // With the last page gone, the bare name remains.
  cleanup();
  expect(document.title).toBe('Veltrana');
});
