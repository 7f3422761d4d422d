import type { Tone } from '@veltrana/design-system/tone';
import { BookOpen, GraduationCap, type LucideIcon, MessagesSquare, Newspaper, Scale } from 'lucide-react';

import type { ViewsHistoryEntry } from '@/lib/library/viewsHistory';

/** How lists that mix contents tell them apart. */
export const CONTENT_KIND_BADGES: Record<
  ViewsHistoryEntry['kind'],
  { icon: LucideIcon; label: string; tone: Tone }
> = {
  article: { icon: BookOpen, label: 'Lexikon', tone: 'pine' },
  case: { icon: Scale, label: 'Fall', tone: 'slate' },
  methodSchool: { icon: GraduationCap, label: 'Methodenschule', tone: 'iris' },
  question: { icon: MessagesSquare, label: 'Forum', tone: 'mustard' },
  recentRuling: { icon: Newspaper, label: 'Recht Aktuell', tone: 'lagoon' },
};
