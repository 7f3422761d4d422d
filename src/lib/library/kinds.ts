import type { Tone } from '@veltrana/design-system/tone';
import type { BookmarkResourceType, ContentKind } from '@veltrana/shared/library/kinds';
import type { Article } from '@veltrana/shared/library/records';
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
  icon: LucideIcon;
  label: string;
  /** The word of the kind's filter. */
  pill: string;
  tone: Tone;
};

/** In the order in which they are offered and counted. */
export const LIBRARY_KINDS: Readonly<Record<ContentKind, LibraryKind>> = {
  case: { bookmarkType: 'case', icon: Scale, label: 'Fall', pill: 'Fälle', tone: 'slate' },
  article: { bookmarkType: 'article', icon: BookOpen, label: 'Artikel', pill: 'Artikel', tone: 'pine' },
  recentRuling: {
    bookmarkType: 'recentRulingCase',
    icon: Newspaper,
    label: 'Recht Aktuell',
    pill: 'Recht Aktuell',
    tone: 'lagoon',
  },
  methodSchool: {
    bookmarkType: 'methodSchool',
    icon: GraduationCap,
    label: 'Methodenschule',
    pill: 'Methodenschule',
    tone: 'iris',
  },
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
