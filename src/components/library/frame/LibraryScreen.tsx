import { Button } from '@veltrana/design-system/button';
import { Skeleton } from '@veltrana/design-system/skeleton';
import type { ReactNode } from 'react';

import { AppShellPage, type AppShellPageWidth } from '@/components/app-shell/app-shell';
import { Notice } from '@/components/page/Notice';
import { PageLoading } from '@/components/page/PageLoading';
import { usePageTitleUpdate } from '@/hooks/usePageTitleUpdate';
import type { LibraryCatalog } from '@/lib/library/catalog';
import { useLibrary } from '@/lib/library/LibraryProvider';

import { withLibraryCrumb } from './LibraryBreadcrumb';
import { LibraryMobileNav } from './LibraryMobileNav';
import { LibraryPageHeader } from './LibraryPageHeader';

type LibraryScreenProps = {
  /** Of the window. Gives way to the title that `children` set. */
  title: string;
  width?: AppShellPageWidth;
  /** The page waits for more than the catalogue. */
  pending?: boolean;
  children: (catalog: LibraryCatalog) => ReactNode;
};

/** The frame of every page of the library. What stands inside can count on the catalogue. */
export function LibraryScreen({ title, width, pending = false, children }: LibraryScreenProps) {
  usePageTitleUpdate(title, { fallback: true });
  const { bookmarks, state } = useLibrary();

  /** What is asked for together often fails together. */
  function retry() {
    if (state.status === 'error') state.retry();
    if (bookmarks.error) bookmarks.retry();
  }

  function renderContent() {
    if (state.status === 'error') {
      return (
        <>
          <LibraryPageHeader title="Bibliothek" />
          <LibraryLoadError retry={retry} />
        </>
      );
    }
    if (state.status === 'pending' || pending) {
      return (
        <>
          <LibraryPageHeader title={<Skeleton className="h-8 w-64" />} />
          <PageLoading />
        </>
      );
    }
    return children(state.catalog);
  }

  return (
    <AppShellPage width={width}>
      <LibraryMobileNav />
      {renderContent()}
    </AppShellPage>
  );
}

type LibraryLoadErrorProps = { retry: () => void; title?: string };

export function LibraryLoadError({
  retry,
  title = 'Die Bibliothek konnte nicht geladen werden',
}: LibraryLoadErrorProps) {
  return (
    <Notice
      variant="scarlet"
      title={title}
      actions={
        <Button type="button" variant="secondary" size="sm" onClick={retry}>
          Erneut laden
        </Button>
      }
    >
      Bitte versuche es noch einmal.
    </Notice>
  );
}

/** Stands where an address names nothing: "Thema nicht gefunden". */
export function LibraryNotFound({ what }: { what: string }) {
  return (
    <LibraryPageHeader title={`${what} nicht gefunden`} trail={withLibraryCrumb([])}>
      Diese Seite gibt es in der Bibliothek nicht mehr. Wähle links einen Bereich.
    </LibraryPageHeader>
  );
}
