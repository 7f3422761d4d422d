/*
 * Holds how sections and ratings of an evaluated answer look and what they are called. The tables
 * are keyed by the shared section type, so a section added there fails to compile until it has an
 * entry in each. Class names are written out whole, since Tailwind finds them by scanning the
 * source and would miss names put together at run time.
 */
import type { GutachtenstilFeedback, GutachtenstilSection } from '@veltrana/shared/cases/gutachtenstil';
import {
  BookOpen,
  Check,
  CircleCheck,
  CircleHelp,
  Info,
  type LucideIcon,
  Scale,
  Shapes,
  TriangleAlert,
} from 'lucide-react';

import { GameWrongIcon } from '../kit/gameResultLooks';

export const GUTACHTENSTIL_SECTION_LABELS: Record<GutachtenstilSection, string> = {
  obersatz: 'Obersatz',
  definition: 'Definition',
  subsumtion: 'Subsumtion',
  ergebnis: 'Ergebnis',
  sonstiges: 'Sonstiges',
};

/**
 * With satisfies the tones keep their literal types while the keys are still checked; an
 * annotation as Record would widen them to string.
 */
export const GUTACHTENSTIL_SECTION_TONES = {
  obersatz: 'iris',
  definition: 'mustard',
  subsumtion: 'lagoon',
  ergebnis: 'scarlet',
  sonstiges: 'slate',
} as const satisfies Record<GutachtenstilSection, string>;

export const GUTACHTENSTIL_SECTION_ICONS: Record<GutachtenstilSection, LucideIcon> = {
  obersatz: CircleHelp,
  definition: BookOpen,
  subsumtion: Scale,
  ergebnis: Check,
  sonstiges: Shapes,
};

/** The ground of a passage, and its border while it is pointed at or chosen. */
export const PASSAGE_CLASSES: Record<GutachtenstilSection, { ground: string; border: string }> = {
  obersatz: {
    ground: 'bg-iris-muted',
    border: 'hover:border-iris-strong aria-pressed:border-iris-strong',
  },
  definition: {
    ground: 'bg-mustard-muted',
    border: 'hover:border-mustard-strong aria-pressed:border-mustard-strong',
  },
  subsumtion: {
    ground: 'bg-lagoon-muted',
    border: 'hover:border-lagoon-strong aria-pressed:border-lagoon-strong',
  },
  ergebnis: {
    ground: 'bg-scarlet-muted',
    border: 'hover:border-scarlet-strong aria-pressed:border-scarlet-strong',
  },
  sonstiges: {
    ground: 'bg-slate-muted',
    border: 'hover:border-slate-strong aria-pressed:border-slate-strong',
  },
};

/**
 * Stands in wherever there is no rating to show.
 */
const NOT_ASSESSABLE = { label: 'Nicht bewertbar', tone: 'slate', Icon: Info } as const;

/**
 * Perfect and good share tone and icon, so the label alone tells them apart.
 */
const RATING_LOOKS = {
  perfect: { label: 'Perfekt', tone: 'clover', Icon: CircleCheck },
  good: { label: 'Gut', tone: 'clover', Icon: CircleCheck },
  satisfactory: { label: 'Befriedigend', tone: 'apricot', Icon: TriangleAlert },
  poor: { label: 'Schlecht', tone: 'scarlet', Icon: GameWrongIcon },
} as const;

export function overallLookOf({ rating, status }: Pick<GutachtenstilFeedback, 'rating' | 'status'>) {
  // Both conditions count: status 'feedback' with rating 'good' gives the clover look, while the
  // same status without a rating falls back to not assessable.
  return status === 'feedback' && rating ? RATING_LOOKS[rating] : NOT_ASSESSABLE;
}

export function notAssessableSentence(reason: GutachtenstilFeedback['notAssessableReason']) {
  switch (reason) {
    case 'too_short':
      return 'Die Antwort ist zu kurz für eine Bewertung.';
    case 'nonsense':
      return 'Die Antwort enthält keinen erkennbaren Gutachtenstil-Versuch.';
    case 'off_topic':
      return 'Die Antwort bezieht sich nicht auf den Fall.';
    // No reason was given, so the sentence stays general.
    case null:
      return 'Die Antwort lässt sich nicht bewerten.';
  }
}
