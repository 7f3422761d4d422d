import { type Day, minutesBetween } from './days';
import { sumMinutes } from './formats';
import { splitMaterial } from './material';
import type {
  AufgabeKind,
  ContentItem,
  Lesson,
  Lernpaket,
  LernpaketArt,
  LernpaketDraft,
  OwnTaskItem,
  UnitRange,
} from './records';

/** The kinds whose tasks come from the platform's library. */
export type PlatformArt = Extract<LernpaketDraft, { items: ContentItem[] }>['art'];
const PLATFORM_ARTS: Record<PlatformArt, true> = { inhalte: true, lernpfad: true };

export function isPlatformLernpaket<Package extends Pick<LernpaketDraft, 'art'>>(
  lernpaket: Package,
): lernpaket is Package & { art: PlatformArt } {
  return lernpaket.art in PLATFORM_ARTS;
}

/**
 * Whether a package is one thing of one's own, learned in parts. They keep their order, are shown with its name, and
 * whoever ticks one off is asked how long it took.
 */
const IS_MATERIAL: Record<LernpaketArt, boolean> = {
  aufgaben: false,
  inhalte: false,
  lernpfad: false,
  material: true,
};

export function isMaterialLernpaket({ art }: Pick<Lernpaket, 'art'>): boolean {
  return IS_MATERIAL[art];
}

export type TaskPreview = {
  title: string;
  kind: AufgabeKind;
  minutes: number;
  estimated: boolean;
  contentId: string | null;
  lesson: Lesson | null;
  day: Day | null;
  pinned: boolean;
  timeWindow: OwnTaskItem['fixed'];
  range: UnitRange | null;
};

/** The tasks of a draft. Forms show them beforehand, and the backend creates exactly these. */
export function draftToTasks(draft: LernpaketDraft): TaskPreview[] {
  switch (draft.art) {
    case 'material':
      return splitMaterial(draft.material, draft.name).map((piece) => ({
        ...WITHOUT_PLACE,
        ...piece,
        kind: 'abschnitt',
        contentId: null,
        lesson: null,
      }));
    case 'aufgaben':
      return draft.items.map(ownTask);
    case 'einzelaufgabe':
      return [ownTask({ ...draft, day: draft.fixed?.day ?? draft.day })];
    case 'inhalte':
    case 'lernpfad':
      return draft.items.map((item) => ({ ...WITHOUT_PLACE, range: null, ...wireItem(item) }));
  }
}

const WITHOUT_PLACE = { day: null, pinned: false, timeWindow: null };

function ownTask({ day, fixed, minutes, title }: OwnTaskItem): TaskPreview {
  return {
    title,
    kind: 'eigen',
    minutes: fixed ? minutesBetween(fixed.from, fixed.to) : minutes,
    estimated: false,
    contentId: null,
    lesson: null,
    day,
    pinned: day !== null && !fixed,
    timeWindow: fixed && { from: fixed.from, to: fixed.to },
    range: null,
  };
}

/** The draft as the backend takes it, without what pickers keep in their items. */
export function toWireDraft(draft: LernpaketDraft): LernpaketDraft {
  return isPlatformLernpaket(draft) ? { ...draft, items: draft.items.map(wireItem) } : draft;
}

function wireItem({ contentId, estimated, kind, lesson, minutes, title }: ContentItem): ContentItem {
  return { contentId, estimated, kind, lesson, minutes, title };
}

export function draftSummary(draft: LernpaketDraft) {
  const tasks = draftToTasks(draft);
  return {
    count: tasks.length,
    minutes: sumMinutes(tasks),
    estimated: tasks.some(({ estimated }) => estimated),
  };
}

/** What a package is called. */
export const LERNPAKET_ART_LABELS: Record<LernpaketArt, string> = {
  aufgaben: 'Aufgabenpaket',
  inhalte: 'Veltrana-Inhalte',
  lernpfad: 'Lernpfad',
  material: 'Eigenes Material',
};

/** What putting it together is called. */
export const LERNPAKET_DRAFT_ART_LABELS: Record<LernpaketDraft['art'], string> = {
  aufgaben: 'Aufgaben zusammenstellen',
  einzelaufgabe: 'Einmaliges Ereignis',
  inhalte: 'Einzelne Lerninhalte',
  lernpfad: 'Lernpfad',
  material: 'Lernstoff aufteilen',
};

export function draftArtLabel({ art }: Pick<LernpaketDraft, 'art'>): string {
  return LERNPAKET_DRAFT_ART_LABELS[art];
}

export function draftName(draft: LernpaketDraft): string {
  return draft.art === 'einzelaufgabe' ? draft.title : draft.name;
}

/** The contents that a goal already holds while it is being created. */
export function draftContentIds(drafts: readonly LernpaketDraft[]): string[] {
  return drafts
    .flatMap((draft) => (isPlatformLernpaket(draft) ? draft.items : []))
    .map(({ contentId }) => contentId)
    .filter(Boolean);
}

export const SHORTEST_TASK_MINUTES = 5;
export const LONGEST_TASK_MINUTES = 600;

export function taskMinutesError(minutes: number): string | null {
  return minutes > LONGEST_TASK_MINUTES ? 'Höchstens 10 Stunden.' : null;
}
