import { Outlet } from '@tanstack/react-router';
import { CalendarToday } from '@veltrana/design-system/CalendarToday';

import { usePageTitleUpdate } from '@/hooks/usePageTitleUpdate';
import { useLernplanerConfigured, usePlanToday } from '@/lib/planner/queries';

import { LernplanerDialogHost } from './dialogs/LernplanerDialogHost';
import { LernplanerSidebar } from './frame/LernplanerSidebar';
import { TaskSheetHost } from './sheet/TaskSheetHost';

/** Around every planner page. */
export function LernplanerLayout() {
  usePageTitleUpdate('Lernplaner');
  const isConfigured = useLernplanerConfigured();
  return (
    <CalendarToday value={usePlanToday()}>
      {isConfigured && <LernplanerSidebar />}
      <Outlet />
      <TaskSheetHost />
      <LernplanerDialogHost />
    </CalendarToday>
  );
}
