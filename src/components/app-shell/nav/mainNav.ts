import { FIRST_STEPS_SECTION_IDS, type FirstStepsSectionId } from '@veltrana/shared/guidance/firstSteps';
import {
  Bell,
  CalendarCheck,
  Folders,
  GalleryVerticalEnd,
  House,
  Inbox,
  Library,
  type LucideIcon,
  MessagesSquare,
  Route,
  Search,
} from 'lucide-react';

import type { MenuAddress } from '@/lib/desktop/menuCommandRunner';
import { firstPathSegment, isSidebarSegment } from '@/utils/shellKind';

/** A main section of the app, as rail, phone bars, tour and first steps know it. */
export type MainNavItem = {
  /** Also the tour's anchor on the entry's links. */
  id: string;
  Icon: LucideIcon;
  /** Stands under the icon in the narrow rail; long words may break at their soft hyphen. */
  label: string;
  title: string;
  to: string;
  /** Ending of the analytics events that a click sends. */
  posthogIdentifier: string;
  hasSidebar: boolean;
};

const SOFT_HYPHEN = '\u00AD';

/** In the order of the rail. */
export const MAIN_NAV_ITEMS: readonly MainNavItem[] = [
  navItem('home', 'Home', '/dashboard', House),
  navItem('search', 'Suche', '/search', Search),
  navItem('learning_paths', 'Lern|pfade', '/learning-paths', Route),
  navItem('library', 'Biblio|thek', '/library', Library),
  navItem('flashcards', 'Kartei|karten', '/flashcards', GalleryVerticalEnd),
  navItem('forum', 'Forum', '/forum', MessagesSquare),
  navItem('lernplaner', 'Lern|planer', '/lernplaner', CalendarCheck),
  navItem('personal_space', 'Collec|tions', '/personal-space', Folders),
];

export const NOTIFICATIONS_RAIL_ENTRY = navItem(
  'notifications',
  'Benachrichtigungen',
  '/notifications',
  Bell,
);
export const CHANGELOG_RAIL_ENTRY = navItem('changelog', 'Changelog', '/changelog', Inbox);

/** In the rail's foot, and at the end of the phone's "Mehr" sheet. */
export const SECONDARY_NAV_ITEMS: readonly MainNavItem[] = [NOTIFICATIONS_RAIL_ENTRY, CHANGELOG_RAIL_ENTRY];

/** The phone's tab bar; everything but the label comes from the entry with the same id. */
export const MOBILE_TAB_BAR_ENTRIES = [
  { id: 'home', label: 'Start' },
  { id: 'library', label: 'Bibliothek' },
  { id: 'learning_paths', label: 'Lernpfade' },
  { id: 'flashcards', label: 'Karteikarten' },
] as const;

export const MOBILE_TAB_BAR_IDS: ReadonlySet<string> = new Set(MOBILE_TAB_BAR_ENTRIES.map(({ id }) => id));

/** What the phone's "Mehr" sheet lists: neither a tab nor the search, which stands in the top bar. */
export const MORE_SHEET_ENTRIES = MAIN_NAV_ITEMS.filter(
  ({ id }) => id !== 'search' && !MOBILE_TAB_BAR_IDS.has(id),
);

/** Where the first steps of a section lead. */
export const FIRST_STEPS_SECTION_NAV_ITEMS = Object.fromEntries(
  FIRST_STEPS_SECTION_IDS.map((sectionId) => {
    const item = MAIN_NAV_ITEMS.find(({ id }) => id === sectionId);
    if (!item) throw new Error(`No rail entry for the section ${sectionId}`);
    return [sectionId, item];
  }),
) as Record<FirstStepsSectionId, MainNavItem>;

export function isNavPathActive(path: string, to: string) {
  return path === to || path.startsWith(`${to}/`);
}

/** A `|` in the name marks where its label may break. Whatever stands in the rail is in the desktop's menu, too. */
function navItem(id: string, name: string, to: MenuAddress, Icon: LucideIcon): MainNavItem {
  return {
    id,
    Icon,
    label: name.replace('|', SOFT_HYPHEN),
    title: name.replace('|', ''),
    to,
    posthogIdentifier: id,
    hasSidebar: isSidebarSegment(firstPathSegment(to)),
  };
}
