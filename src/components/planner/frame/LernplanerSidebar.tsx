import { Link, useParams } from '@tanstack/react-router';
import { Badge } from '@veltrana/design-system/badge';
import { Button } from '@veltrana/design-system/button';
import {
  SidebarGroup,
  SidebarGroupAction,
  SidebarGroupContent,
  SidebarGroupHeader,
  SidebarGroupLabel,
  SidebarMenu,
  SidebarMenuButton,
  SidebarMenuEmpty,
  SidebarMenuItem,
  SidebarSeparator,
} from '@veltrana/design-system/sidebar';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { formatDayLong } from '@veltrana/shared/planner/formats';
import { activeGoals, goalTasks, progressOf } from '@veltrana/shared/planner/goals';
import type { Lernziel } from '@veltrana/shared/planner/records';
import { targetDateDistance } from '@veltrana/shared/planner/texts';
import type { LernplanerView } from '@veltrana/shared/planner/view';
import { MessageCircle, Plus, SlidersHorizontal } from 'lucide-react';

import { LevelTwoSidebar } from '@/components/app-shell/sidebar/LevelTwoSidebar';
import { SidebarNavLink } from '@/components/app-shell/sidebar/SidebarNavLink';
import { GoalSidebarMarker } from '@/components/content/goals/GoalDot';
import { goalRoute, LERNPLANER_PATHS } from '@/lib/planner/paths';
import { useLernplanerView, usePlanToday } from '@/lib/planner/queries';

import { GoalProgress } from '../kit/GoalProgress';
import { LERNPLANER_NAV_ITEMS, useLernplanerActiveUrl } from './sections';
import { useFeedbackClick } from './useFeedbackClick';

export function LernplanerSidebar() {
  const today = usePlanToday();
  return (
    <LevelTwoSidebar
      title="Lernplaner"
      badge={<Badge>Beta</Badge>}
      description={formatDayLong(today)}
      footer={
        <>
          <CreateGoalButton />
          <LernplanerFooterMenu />
        </>
      }
    >
      <LernplanerSidebarBody />
    </LevelTwoSidebar>
  );
}

/** The whole navigation, for the sheet that takes the sidebar's place. */
export function LernplanerSheetContent() {
  return (
    <>
      <LernplanerSidebarBody />
      <div className="px-3 pb-4">
        <CreateGoalButton />
      </div>
      <SidebarSeparator />
      <SidebarGroup>
        <LernplanerFooterMenu />
      </SidebarGroup>
    </>
  );
}

function LernplanerSidebarBody() {
  return (
    <>
      <SidebarGroup>
        <LernplanerNavMenu />
      </SidebarGroup>
      <SidebarSeparator />
      <LernplanerGoalsGroup />
    </>
  );
}

function LernplanerNavMenu() {
  const activePath = useLernplanerActiveUrl();
  return (
    <SidebarMenu>
      {LERNPLANER_NAV_ITEMS.map(({ icon, label, path }) => (
        <SidebarNavLink key={path} icon={icon} label={label} to={path} isActive={path === activePath} />
      ))}
    </SidebarMenu>
  );
}

function LernplanerGoalsGroup() {
  const view = useLernplanerView();
  const goals = activeGoals(view);
  return (
    <SidebarGroup>
      <SidebarGroupHeader>
        <SidebarGroupLabel>Deine Lernziele</SidebarGroupLabel>
        <SidebarGroupAction asChild>
          <Link to={LERNPLANER_PATHS.anlegen} aria-label="Lernziel anlegen" title="Lernziel anlegen">
            <Plus aria-hidden />
          </Link>
        </SidebarGroupAction>
      </SidebarGroupHeader>
      <SidebarGroupContent>
        <SidebarMenu>
          {goals.map((goal) => (
            <GoalEntry key={goal.id} goal={goal} view={view} />
          ))}
          {goals.length === 0 && <SidebarMenuEmpty>Noch keine Lernziele.</SidebarMenuEmpty>}
        </SidebarMenu>
      </SidebarGroupContent>
    </SidebarGroup>
  );
}

function GoalEntry({ goal, view }: { goal: Lernziel; view: LernplanerView }) {
  const isActive = useParams({ strict: false, select: ({ lernzielId }) => lernzielId === goal.id });
  const { pct } = progressOf(view, goalTasks(view, goal.id));
  return (
    <SidebarMenuItem>
      <SidebarMenuButton asChild size="lg" isActive={isActive}>
        <Link {...goalRoute(goal.id)} aria-current={isActive ? 'page' : undefined}>
          <GoalSidebarMarker goal={goal} />
          <span className="flex min-w-0 flex-1 flex-col gap-1">
            <span className="truncate">{goal.name}</span>
            <GoalProgress goal={goal} size="sm" value={pct} aria-hidden />
            <span className={mergeClassNames('text-xs font-normal', !isActive && 'text-muted-foreground')}>
              <span className="sr-only">{pct} % erledigt, </span>
              {targetDateDistance(view.today, goal)}
            </span>
          </span>
        </Link>
      </SidebarMenuButton>
    </SidebarMenuItem>
  );
}

function CreateGoalButton() {
  return (
    <Button asChild variant="secondary" size="sm" className="w-full">
      <Link to={LERNPLANER_PATHS.anlegen}>
        <Plus aria-hidden />
        Lernziel anlegen
      </Link>
    </Button>
  );
}

function LernplanerFooterMenu() {
  const isActive = useLernplanerActiveUrl() === LERNPLANER_PATHS.einstellungen;
  const giveFeedback = useFeedbackClick('sidebar');
  return (
    <SidebarMenu>
      <SidebarNavLink
        icon={SlidersHorizontal}
        label="Planeinstellungen"
        to={LERNPLANER_PATHS.einstellungen}
        isActive={isActive}
      />
      <SidebarMenuItem>
        <SidebarMenuButton type="button" onClick={giveFeedback}>
          <MessageCircle aria-hidden />
          <span>Feedback geben</span>
        </SidebarMenuButton>
      </SidebarMenuItem>
    </SidebarMenu>
  );
}
