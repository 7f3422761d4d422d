/*
 * Gives a section its navigation below the lg breakpoint, as a row of chips with a button that
 * opens the section's sidebar in a sheet. The caller passes the chips as children, and the link
 * component makes one such chip. Neither works out what is active: the caller says so, for the
 * button as for each chip.
 */
import { Link } from '@tanstack/react-router';
import { Sidebar } from '@veltrana/design-system/sidebar';
import type { LucideIcon } from 'lucide-react';
import type { ReactNode } from 'react';

import { useFullscreenModeStore } from '@/stores/fullscreenMode.store';

import { SectionChip, SectionChipCount, SectionChips, SectionChipsTreeButton } from './section-chips';

type MobileSectionNavProps = {
  ariaLabel: string;
  /** The section's sidebar, for the sheet. */
  sheetContent: ReactNode;
  sheetTitle: ReactNode;
  TreeIcon: LucideIcon;
  treeLabel: ReactNode;
  isTreeActive?: boolean;
  isTreeLabelIconOnlyOnPhones?: boolean;
  /** The chips. */
  children: ReactNode;
};

/** A section's navigation where no sidebar has room: its pages as chips, and all of it in a sheet. */
export function MobileSectionNav({
  ariaLabel,
  sheetContent,
  sheetTitle,
  TreeIcon,
  treeLabel,
  isTreeActive = false,
  isTreeLabelIconOnlyOnPhones = false,
  children,
}: MobileSectionNavProps) {
  // Selects the flag alone, so that other changes in the store do not draw the row anew. The early
  // return has to stay below the hook, as React needs the same hooks on every render.
  const isFullscreenMode = useFullscreenModeStore((state) => state.isFullscreenMode);
  if (isFullscreenMode) return null;

  return (
    <SectionChips
      aria-label={ariaLabel}
      className="-my-4 lg:hidden print:hidden"
      action={
        <SectionChipsTreeButton
          icon={<TreeIcon aria-hidden />}
          label={treeLabel}
          isActive={isTreeActive}
          isLabelHiddenOnPhones={isTreeLabelIconOnlyOnPhones}
          sheetTitle={sheetTitle}
        >
          <Sidebar
            collapsible="none"
            className="h-auto w-full border-r-0 bg-transparent text-base leading-snug"
          >
            {sheetContent}
          </Sidebar>
        </SectionChipsTreeButton>
      }
    >
      {children}
    </SectionChips>
  );
}

type MobileSectionNavLinkProps = {
  to: string;
  params?: Record<string, string>;
  search?: Record<string, unknown>;
  label: ReactNode;
  isActive: boolean;
  badgeCount?: number;
  badgeLabel?: string;
};

export function MobileSectionNavLink({
  label,
  isActive,
  badgeCount = 0,
  badgeLabel,
  ...link
}: MobileSectionNavLinkProps) {
  // The activeOptions steer the router's own mark on the link, not the chip's look, which follows
  // isActive. For a link to '/courses' with the search tab=open, neither '/courses?tab=done' nor
  // '/courses/7' counts as the current page.
  return (
    <SectionChip asChild isActive={isActive}>
      <Link activeOptions={{ exact: true, includeSearch: true }} {...link}>
        {label}
        <SectionChipCount count={badgeCount} label={badgeLabel} />
      </Link>
    </SectionChip>
  );
}
