import { Skeleton } from '@veltrana/design-system/skeleton';
import type { ReactNode } from 'react';

import { AppShellPage, type AppShellPageWidth } from '@/components/app-shell/app-shell';
import { PageError } from '@/components/page/PageError';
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
  const { state } = useLibrary();

  function renderContent() {
    if (state.status === 'error') {
      return (
        <>
          <LibraryPageHeader title="Bibliothek" />
          <LibraryLoadError />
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

type LibraryLoadErrorProps = {
  title?: string;
  /** Asks for what is missing besides catalogue and bookmarks. */
  onRetry?: () => void;
  isRetrying?: boolean;
};

export function LibraryLoadError({
  title = 'Die Bibliothek konnte nicht geladen werden',
  onRetry,
  isRetrying,
}: LibraryLoadErrorProps) {
  const { bookmarks, state } = useLibrary();

  /** What is asked for together often fails together. */
  function retryAll() {
    onRetry?.();
    if (state.status === 'error') state.retry();
    if (bookmarks.error) bookmarks.retry();
  }

  return <PageError title={title} retryLabel="Erneut laden" isRetrying={isRetrying} onRetry={retryAll} />;
}

/** Stands where an address names nothing: "Thema nicht gefunden". */
export function LibraryNotFound({ what }: { what: string }) {
  return (
    <LibraryPageHeader title={`${what} nicht gefunden`} trail={withLibraryCrumb([])}>
      Diese Seite gibt es in der Bibliothek nicht mehr. Wähle links einen Bereich.
    </LibraryPageHeader>
  );
}
