/*
 * Draws a section's sidebar through a portal into the slot beside the rail, although the section
 * renders it somewhere inside the page. The slot comes from context, and a sidebar registers there
 * for as long as it has a place, which lets the frame know that one is showing. Without a slot, or
 * on a mobile screen, it renders nothing.
 */
import { Sidebar, SidebarContent, SidebarFooter, SidebarGroup } from '@veltrana/design-system/sidebar';
import type { FirstStepsSectionId } from '@veltrana/shared/guidance/firstSteps';
import { type ReactNode, use, useLayoutEffect } from 'react';
import { createPortal } from 'react-dom';

import { useIsMobile } from '@/hooks/use-mobile';
import { lazyPart } from '@/utils/lazyPart';

import { ErrorBoundary } from '../../errors/ErrorBoundary';
import { OptionalPart } from '../../errors/OptionalPart';
import { type ErrorFallbackProps, WidgetErrorFallback } from '../../errors/WidgetErrorFallback';
import { LevelTwoSidebarContext } from './LevelTwoSidebarSlot';
import { AppSidebarHeader } from './sidebar-items';
import { useFirstStepsSection } from './useFirstStepsSection';

/**
 * Loaded separately, so that sections without first steps don't need its code; the import is
 * narrowed to the component itself, which is what lazyPart gets here.
 */
const FirstStepsSectionPopover = lazyPart(() =>
  import('../../guidance/first-steps/FirstStepsSectionPopover').then(
    ({ FirstStepsSectionPopover: popover }) => popover,
  ),
);

type LevelTwoSidebarProps = {
  /**
   * Also the accessible name of the sidebar.
   */
  title: string;
  /** Beside the title. */
  badge?: ReactNode;
  description?: ReactNode;
  /** Under the title. */
  headerExtra?: ReactNode;
  footer?: ReactNode;
  /** Whose first steps stand at the foot. */
  firstStepsSection?: FirstStepsSectionId;
  children: ReactNode;
};

/** The navigation of a section. It stands beside the rail, wherever in the section's tree it is rendered. */
export function LevelTwoSidebar({
  title,
  badge,
  description,
  headerExtra,
  footer,
  firstStepsSection,
  children,
}: LevelTwoSidebarProps) {
  const slot = useSlot();
  // Has to run before the early return to keep the order of hooks. Without a place it gets
  // undefined, so no section is looked up for a sidebar that isn't drawn.
  const { section: firstSteps } = useFirstStepsSection(slot ? firstStepsSection : undefined);
  if (!slot) return null;

  // Content and footer have separate error boundaries, so a failure in one leaves the other and
  // the title standing.
  return createPortal(
    <Sidebar aria-label={title}>
      <AppSidebarHeader title={title} badge={badge} description={description}>
        {headerExtra}
      </AppSidebarHeader>
      <SidebarContent>
        <ErrorBoundary name="level-two-sidebar" fallback={ContentFallback}>
          {children}
        </ErrorBoundary>
      </SidebarContent>
      {(footer || firstSteps) && (
        <SidebarFooter>
          <ErrorBoundary name="level-two-sidebar-footer">
            {footer}
            {firstSteps && (
              <OptionalPart name="first-steps-pill">
                <FirstStepsSectionPopover section={firstSteps} />
              </OptionalPart>
            )}
          </ErrorBoundary>
        </SidebarFooter>
      )}
    </Sidebar>,
    slot,
  );
}

/** Where the sidebar is drawn, while there is room for one beside the page. */
function useSlot() {
  // Outside the provider the context is null; the fallbacks turn that into "no slot" instead of an
  // error.
  const { slot = null, registerSidebar } = use(LevelTwoSidebarContext) ?? {};
  const place = useIsMobile() ? null : slot;
  // registerSidebar returns its own undo, which React runs on unmount or when the place is lost.
  // With two sidebars counted, removing one leaves 1, so the frame still knows of a sidebar. As a
  // layout effect it counts before the browser paints.
  useLayoutEffect(() => (place ? registerSidebar?.() : undefined), [place, registerSidebar]);
  return place;
}

/**
 * Wrapped in a group so that the error sits in the sidebar's content like an ordinary block of it.
 */
function ContentFallback(props: ErrorFallbackProps) {
  return (
    <SidebarGroup>
      <WidgetErrorFallback {...props} />
    </SidebarGroup>
  );
}
