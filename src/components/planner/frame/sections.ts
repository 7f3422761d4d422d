import { CalendarDays, House, ListChecks, type LucideIcon } from 'lucide-react';

import { usePathname } from '@/hooks/usePathname';
import { LERNPLANER_PATHS } from '@/lib/planner/paths';

import { TargetIcon } from './TargetIcon';

type LernplanerNavItem = {
  label: string;
  path: string;
  icon: LucideIcon;
  /** Pages below it belong to it. */
  matchesBelow: boolean;
};

export const LERNPLANER_NAV_ITEMS: readonly LernplanerNavItem[] = [
  { label: 'Übersicht', path: LERNPLANER_PATHS.root, icon: House, matchesBelow: false },
  { label: 'Mein Plan', path: LERNPLANER_PATHS.plan, icon: CalendarDays, matchesBelow: true },
  { label: 'To-dos', path: LERNPLANER_PATHS.sonstige, icon: ListChecks, matchesBelow: true },
  { label: 'Lernziele', path: LERNPLANER_PATHS.ziele, icon: TargetIcon, matchesBelow: true },
];

/** The path of the section that the open page belongs to. */
export function useLernplanerActiveUrl(): string {
  return activeSectionPath(usePathname());
}

export function activeSectionPath(pathname: string): string {
  if (/^\/lernplaner\/?$/.test(pathname)) return LERNPLANER_PATHS.root;
  const section = LERNPLANER_NAV_ITEMS.filter(({ matchesBelow }) => matchesBelow)
    .toSorted((a, b) => b.path.length - a.path.length)
    .find(({ path }) => pathname.startsWith(path));
  if (section) return section.path;
  // A goal in the making is one of the goals.
  return pathname.startsWith(LERNPLANER_PATHS.anlegen) ? LERNPLANER_PATHS.ziele : pathname;
}
