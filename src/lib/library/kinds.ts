import type { LinkProps } from '@tanstack/react-router';
import type { Tone } from '@veltrana/design-system/tone';
import type { BookmarkResourceType, ContentKind } from '@veltrana/shared/library/kinds';
import type { Article } from '@veltrana/shared/library/records';
import type { ContentPieceInCollections } from '@veltrana/shared/personal-space/inputs';
import {
  BookOpen,
  Check,
  Circle,
  Clock,
  GraduationCap,
  type LucideIcon,
  Newspaper,
  Scale,
} from 'lucide-react';

type LibraryKind = {
  bookmarkType: BookmarkResourceType;
  /** What is read can be marked as read. */
  doneBy: 'reading' | 'solving';
  icon: LucideIcon;
  label: string;
  /** What collections call it; null where they hold none. */
  linkType: ContentPieceInCollections['contentPieceType'] | null;
  /** The word of the kind's filter. */
  pill: string;
  /** The button that forgets one's answers; null where there are none. */
  restartLabel: string | null;
  /** Where its contents stand; null where the legal fields hold them. */
  shelf: ShelfSegment | null;
  tone: Tone;
};

/** Each page right below `/library/` is a shelf, but for the user's own. */
export type ShelfSegment = Exclude<
  SegmentOf<LinkProps['to']>,
  'favorites' | 'history' | `$${string}` | `${string}/${string}`
>;
type SegmentOf<Address> = Address extends `/library/${infer Segment}` ? Segment : never;

/** In the order in which they are offered and counted. */
export const LIBRARY_KINDS: Readonly<Record<ContentKind, LibraryKind>> = {
  case: {
    bookmarkType: 'case',
    doneBy: 'solving',
    icon: Scale,
    label: 'Fall',
    linkType: 'case',
    pill: 'Fälle',
    restartLabel: 'Fall neu starten',
    shelf: null,
    tone: 'slate',
  },
  article: {
    bookmarkType: 'article',
    doneBy: 'reading',
    icon: BookOpen,
    label: 'Artikel',
    linkType: 'article',
    pill: 'Artikel',
    restartLabel: null,
    shelf: null,
    tone: 'pine',
  },
  recentRuling: {
    bookmarkType: 'recentRulingCase',
    doneBy: 'solving',
    icon: Newspaper,
    label: 'Recht Aktuell',
    linkType: null,
    pill: 'Recht Aktuell',
    restartLabel: 'Entscheidung neu starten',
    shelf: 'recht-aktuell',
    tone: 'lagoon',
  },
  methodSchool: {
    bookmarkType: 'methodSchool',
    doneBy: 'solving',
    icon: GraduationCap,
    label: 'Methodenschule',
    linkType: null,
    pill: 'Methodenschule',
    restartLabel: 'Lerneinheit neu starten',
    shelf: 'methodenschule',
    tone: 'iris',
  },
};

export const KIND_WORDS: Readonly<Record<ContentKind, readonly [one: string, many: string]>> = {
  case: ['Fall', 'Fälle'],
  article: ['Artikel', 'Artikel'],
  recentRuling: ['Urteil', 'Urteile'],
  methodSchool: ['Methodenschule', 'Methodenschule'],
};

export const LIBRARY_KIND_ORDER = Object.keys(LIBRARY_KINDS) as ContentKind[];

export const LIBRARY_STATUSES = ['open', 'in-progress', 'completed'] as const;
export type LibraryStatus = (typeof LIBRARY_STATUSES)[number];

export const PROGRESS_STATUS_BADGES: Readonly<
  Record<LibraryStatus, { icon: LucideIcon; label: string; tone: Tone }>
> = {
  open: { icon: Circle, label: 'Nicht begonnen', tone: 'neutral' },
  'in-progress': { icon: Clock, label: 'In Arbeit', tone: 'slate' },
  completed: { icon: Check, label: 'Erledigt', tone: 'clover' },
};

export const KNOWLEDGE_LEVEL_LABELS: Readonly<Record<NonNullable<Article['knowledgeLevel']>, string>> = {
  basic: 'Grundlegendes Wissen',
  intermediate: 'Aufbauwissen',
  advanced: 'Fortgeschrittenes Wissen',
};
