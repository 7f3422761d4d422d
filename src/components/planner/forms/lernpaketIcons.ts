import type { LernpaketArt } from '@veltrana/shared/planner/records';
import { Book, Layers, ListChecks, type LucideIcon, Route } from 'lucide-react';

export const LERNPAKET_ART_ICONS: Record<LernpaketArt, LucideIcon> = {
  aufgaben: ListChecks,
  inhalte: Layers,
  lernpfad: Route,
  material: Book,
};
