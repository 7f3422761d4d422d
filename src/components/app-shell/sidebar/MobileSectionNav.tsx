import { Link } from '@tanstack/react-router';
import { Sidebar } from '@veltrana/design-system/sidebar';
import type { FirstStepsSectionId } from '@veltrana/shared/guidance/firstSteps';
import type { LucideIcon } from 'lucide-react';
import type { ReactNode } from 'react';

import { useFullscreenModeStore } from '@/stores/fullscreenMode.store';
import { lazyPart } from '@/utils/lazyPart';

import { OptionalPart } from '../../errors/OptionalPart';
import { SectionChip, SectionChipCount, SectionChips, SectionChipsTreeButton } from './section-chips';
import { useFirstStepsSection } from './useFirstStepsSection';

const FirstStepsSectionChip = lazyPart(() =>
  import('../../guidance/first-steps/FirstStepsSectionChip').then(({ FirstStepsSectionChip: chip }) => chip),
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
  const firstSteps = useFirstStepsSection(firstStepsSection);
  if (isFullscreenMode) return null;

  return (
    <SectionChips
      aria-label={ariaLabel}
      className="-my-4 lg:hidden print:hidden"
      start={
        firstSteps && (
          <OptionalPart name="first-steps-chip">
            <FirstStepsSectionChip section={firstSteps} />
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
  return (
    <SectionChip asChild isActive={isActive}>
      <Link activeOptions={{ exact: true, includeSearch: true }} {...link}>
        {label}
        <SectionChipCount count={badgeCount} label={badgeLabel} />
      </Link>
    </SectionChip>
  );
}
