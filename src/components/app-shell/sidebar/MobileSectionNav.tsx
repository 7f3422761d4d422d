/*
 * Puts a section's pages into a scrolling row of chips on mobile, with the first steps in front
 * and a button at the end that opens the full sidebar in a sheet. The hook for the first steps
 * decides whether their place is kept and which chip fills it; the row itself comes from
 * `section-chips`. Pages pass their links in as children, built with the link component at the
 * end, which joins a router link to the look of a chip.
 */
import { Link } from '@tanstack/react-router';
import { Sidebar } from '@veltrana/design-system/sidebar';
import { mergeClassNames } from '@veltrana/design-system/utils';
import type { FirstStepsSectionId } from '@veltrana/shared/guidance/firstSteps';
import type { LucideIcon } from 'lucide-react';
import type { ReactNode } from 'react';

import { useIsMobile } from '@/hooks/use-mobile';
import { useFullscreenModeStore } from '@/stores/fullscreenMode.store';
import { lazyPart } from '@/utils/lazyPart';

import { OptionalPart } from '../../errors/OptionalPart';
import {
  FIRST_STEPS_CHIP_CLASS,
  SectionChip,
  SectionChipCount,
  SectionChips,
  SectionChipsTreeButton,
} from './section-chips';
import { useFirstStepsSection } from './useFirstStepsSection';

/**
 * Loaded by a dynamic import, so the chip's code stays out of this module's static imports. The
 * place is a function declaration and thus hoisted, which lets it be passed here before it is
 * written.
 */
const FirstStepsSectionChip = lazyPart(
  () =>
    import('../../guidance/first-steps/FirstStepsSectionChip').then(
      ({ FirstStepsSectionChip: chip }) => chip,
    ),
  FirstStepsChipPlace,
);

type MobileSectionNavProps = {
  ariaLabel: string;
  /** Whose first steps come before the chips. */
  firstStepsSection?: FirstStepsSectionId;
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
  firstStepsSection,
  sheetContent,
  sheetTitle,
  TreeIcon,
  treeLabel,
  isTreeActive = false,
  isTreeLabelIconOnlyOnPhones = false,
  children,
}: MobileSectionNavProps) {
  const isFullscreenMode = useFullscreenModeStore((state) => state.isFullscreenMode);
  const isMobile = useIsMobile();
  // Called before the early return, as React needs the same hooks in each render. Off mobile it
  // gets undefined, which keeps its query disabled and its `hasPlace` false.
  const firstSteps = useFirstStepsSection(isMobile ? firstStepsSection : undefined);
  if (!isMobile || isFullscreenMode) return null;

  return (
    <SectionChips
      aria-label={ariaLabel}
      className="-my-4 print:hidden"
      start={
        firstSteps.hasPlace && (
          <OptionalPart name="first-steps-chip">
            {firstSteps.section ? (
              <FirstStepsSectionChip section={firstSteps.section} />
            ) : (
              <FirstStepsChipPlace />
            )}
          </OptionalPart>
        )
      }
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

/** As wide as the chip that comes. */
function FirstStepsChipPlace() {
  // `invisible` hides the words but keeps their box. Up to 27rem the words become `sr-only` and
  // leave the flow, so just the circle and the padding count.
  return (
    <span aria-hidden className={mergeClassNames(FIRST_STEPS_CHIP_CLASS, 'invisible')}>
      <span className="size-8" />
      <span className="max-[27rem]:sr-only">Erste Schritte</span>
    </span>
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
  // The chip's look follows the caller's `isActive`, while the router's own idea of an active link
  // needs the same path and the same search. A missing `badgeCount` becomes 0, for which no badge
  // is drawn.
  return (
    <SectionChip asChild isActive={isActive}>
      <Link activeOptions={{ exact: true, includeSearch: true }} {...link}>
        {label}
        <SectionChipCount count={badgeCount} label={badgeLabel} />
      </Link>
    </SectionChip>
  );
}
