import { MAIN_CATEGORY_SHORT_NAMES, MAIN_CATEGORY_SLUGS } from '@veltrana/shared/library/mainCategory';
import { ListTree } from 'lucide-react';

import { MobileSectionNav, MobileSectionNavLink } from '@/components/app-shell/sidebar/MobileSectionNav';
import { libraryPath } from '@/lib/library/libraryPaths';
import { LIBRARY_SHELVES } from '@/lib/library/shelves';

import { LibrarySidebarContent, useShownBookmarkCount } from './LibrarySidebar';
import { useLibrarySubPath } from './useLibrarySubPath';

const LIBRARY_SECTIONS = [
  { label: 'Alle Inhalte', subPath: '' },
  { label: 'Gemerkt', subPath: 'favorites' },
  { label: 'Verlauf', subPath: 'history' },
  ...MAIN_CATEGORY_SLUGS.map((slug) => ({ label: MAIN_CATEGORY_SHORT_NAMES[slug], subPath: slug })),
  ...Object.entries(LIBRARY_SHELVES).map(([segment, { title }]) => ({ label: title, subPath: segment })),
];

/** The library's navigation at the top of each of its pages, where the sidebar has no room. */
export function LibraryMobileNav({ activeContentId }: { activeContentId?: string }) {
  const current = useLibrarySubPath();
  const bookmarkCount = useShownBookmarkCount();
  const isActive = (subPath: string) => !activeContentId && current === subPath;

  return (
    <MobileSectionNav
      ariaLabel="Bereiche der Bibliothek"
      firstStepsSection="library"
      sheetTitle="Bibliothek"
      treeLabel="Baum"
      isTreeLabelIconOnlyOnPhones
      TreeIcon={ListTree}
      isTreeActive={!LIBRARY_SECTIONS.some(({ subPath }) => isActive(subPath))}
      sheetContent={<LibrarySidebarContent activeContentId={activeContentId} />}
    >
      {LIBRARY_SECTIONS.map(({ label, subPath }) => (
        <MobileSectionNavLink
          key={subPath}
          label={label}
          to={subPath === '' ? '/library' : libraryPath(subPath)}
          isActive={isActive(subPath)}
          {...(subPath === 'favorites' && { badgeCount: bookmarkCount, badgeLabel: 'gemerkt' })}
        />
      ))}
    </MobileSectionNav>
  );
}
