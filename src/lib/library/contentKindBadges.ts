import type { Tone } from '@veltrana/design-system/tone';
import { type LucideIcon, MessagesSquare } from 'lucide-react';

import { LIBRARY_KINDS } from './kinds';
import type { ViewsHistoryEntry } from './viewsHistory';

/** How lists that mix contents tell them apart. */
export const CONTENT_KIND_BADGES: Record<
  ViewsHistoryEntry['kind'],
  { icon: LucideIcon; label: string; tone: Tone }
> = {
  ...LIBRARY_KINDS,
  article: { ...LIBRARY_KINDS.article, label: 'Lexikon' },
  question: { icon: MessagesSquare, label: 'Forum', tone: 'mustard' },
};
