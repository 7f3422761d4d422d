import { LERNPAKET_DRAFT_ART_LABELS } from '@veltrana/shared/planner/drafts';
import type { LernpaketArt, LernpaketDraft } from '@veltrana/shared/planner/records';
import { Book, Layers, ListChecks, type LucideIcon, Route } from 'lucide-react';

export type LernpaketDraftArt = LernpaketDraft['art'];

export const LERNPAKET_ART_ICONS: Record<LernpaketArt, LucideIcon> = {
  aufgaben: ListChecks,
  inhalte: Layers,
  lernpfad: Route,
  material: Book,
};

type PackageKindOption = {
  group: 'eigen' | 'veltrana';
  label: string;
  description: string;
  formTitle?: string;
  formDescription?: string;
};

/** In the order in which they are offered. */
export const LERNPAKET_KIND_OPTIONS: Record<LernpaketDraftArt, PackageKindOption> = {
  lernpfad: {
    group: 'veltrana',
    label: LERNPAKET_DRAFT_ART_LABELS.lernpfad,
    description: 'Lerne Schritt für Schritt mit einem unserer Lernpfade speziell zu deinem Thema.',
  },
  inhalte: {
    group: 'veltrana',
    label: LERNPAKET_DRAFT_ART_LABELS.inhalte,
    description: 'Wähle gezielt Inhalte aus der Bibliothek oder deine Karteikarten aus.',
  },
  material: {
    group: 'eigen',
    label: LERNPAKET_DRAFT_ART_LABELS.material,
    description: 'Teile Bücher, Skripte oder Karteikarten automatisch in Aufgaben auf.',
    formDescription: 'Aus deinem Lernstoff erstellen wir automatisch passende Aufgaben für deinen Lernplan.',
  },
  aufgaben: {
    group: 'eigen',
    label: LERNPAKET_DRAFT_ART_LABELS.aufgaben,
    description: 'Erstelle mehrere eigene Aufgaben und plane sie individuell ein.',
    formDescription: 'Fasse mehrere Aufgaben zusammen, die zu deinem Lernziel gehören.',
  },
  einzelaufgabe: {
    group: 'eigen',
    label: LERNPAKET_DRAFT_ART_LABELS.einzelaufgabe,
    description: 'Für Probeklausuren, Übungen und alles, was einmalig ansteht.',
    formTitle: 'Einmaliges Ereignis hinzufügen',
    formDescription:
      'Plane eine einzelne Aufgabe, zum Beispiel eine Probeklausur oder einen festen Lerntermin.',
  },
};
