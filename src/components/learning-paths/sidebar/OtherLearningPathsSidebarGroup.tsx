/*
 * Renders a collapsible sidebar group with the paths of one area that can already be opened. The
 * reader folds it at will, but it unfolds by itself when one of its paths becomes the active one.
 */
import { Collapsible, CollapsibleContent, CollapsibleTrigger } from '@veltrana/design-system/collapsible';
import {
  SidebarGroup,
  SidebarGroupContent,
  SidebarGroupHeader,
  SidebarGroupLabel,
  SidebarMenu,
  SidebarSeparator,
} from '@veltrana/design-system/sidebar';
import { ChevronDown, Route } from 'lucide-react';
import { useState } from 'react';

import { SidebarNavLink } from '@/components/app-shell/sidebar/SidebarNavLink';
import type { LearningPathArea } from '@/lib/learning-paths/learningPathAreas';

type OtherLearningPathsSidebarGroupProps = { activeId: string; area: LearningPathArea };

/** The paths that belong to no legal area. */
export function OtherLearningPathsSidebarGroup({ activeId, area }: OtherLearningPathsSidebarGroupProps) {
  // Announced paths are dropped before anything else, so they are neither listed nor able to
  // unfold the group.
  const paths = area.paths.filter(({ comingSoon }) => !comingSoon);
  const [isOpen, setIsOpen] = useState(true);
  // The path the group last unfolded for, undefined until there was one.
  const [revealedId, setRevealedId] = useState<string>();

  // Once for each path: what the reader closes afterwards stays closed.
  if (activeId !== revealedId && paths.some(({ id }) => id === activeId)) {
    // Set while rendering, which makes React render again at once; the condition is false by then,
    // so this doesn't loop. With p1 active the group opens and may be closed again; moving on to
    // p2 opens it once more, whereas a detour to a page outside the group and back to p1 doesn't.
    setRevealedId(activeId);
    setIsOpen(true);
  }
  // Has to stay below the hooks, which must run on each render. It also spares the separator when
  // nothing is left to list.
  if (paths.length === 0) return null;

  return (
    <>
      <SidebarSeparator />
      <Collapsible asChild open={isOpen} onOpenChange={setIsOpen}>
        <SidebarGroup>
          <SidebarGroupHeader>
            <SidebarGroupLabel asChild>
              <CollapsibleTrigger className="group/trigger flex w-full items-center justify-between gap-2">
                {area.title}
                <ChevronDown
                  aria-hidden
                  className="size-4 transition-transform group-data-[state=closed]/trigger:-rotate-90"
                />
              </CollapsibleTrigger>
            </SidebarGroupLabel>
          </SidebarGroupHeader>
          <CollapsibleContent>
            <SidebarGroupContent>
              <SidebarMenu>
                {paths.map(({ id, title }) => (
                  <SidebarNavLink
                    key={id}
                    icon={Route}
                    label={title}
                    to="/learning-paths/$learningPathId"
                    params={{ learningPathId: id }}
                    isActive={id === activeId}
                  />
                ))}
              </SidebarMenu>
            </SidebarGroupContent>
          </CollapsibleContent>
        </SidebarGroup>
      </Collapsible>
    </>
  );
}
