import type { Day } from '@veltrana/shared/planner/days';
import { isAppointment, type PlannerTask, taskById } from '@veltrana/shared/planner/view';
import { type DragEvent, useState } from 'react';

import { readLernplanerData } from '@/lib/planner/queries';

import { useLernplanerActions } from '../kit/useLernplanerActions';

/** Appointments keep their time, and with it their day, until somebody chooses another one. */
export function isDraggable(task: PlannerTask) {
  return task.status === 'offen' && !isAppointment(task);
}

/**
 * Makes a day's element take the tasks that are dropped on it. Each day knows by itself whether one hovers over it, so
 * that a drag across a month redraws the days on its way and no others.
 */
export function useTaskDrop(day: Day, isOpen: boolean) {
  const { setTaskDay } = useLernplanerActions();
  const [isDragOver, setIsDragOver] = useState(false);
  if (!isOpen) return { isDragOver: false, dropHandlers: undefined };

  const dropHandlers = {
    onDragOver(event: DragEvent) {
      if (!event.dataTransfer.types.includes('text/plain')) return;
      event.preventDefault();
      event.dataTransfer.dropEffect = 'move';
      setIsDragOver(true);
    },
    onDragLeave({ currentTarget, relatedTarget }: DragEvent) {
      if (!currentTarget.contains(relatedTarget as Node | null)) setIsDragOver(false);
    },
    onDrop(event: DragEvent) {
      event.preventDefault();
      setIsDragOver(false);
      // Links and selected words can be dropped here, too.
      const task = taskById(readLernplanerData(), event.dataTransfer.getData('text/plain'));
      if (task && isDraggable(task)) void setTaskDay(task.id, day);
    },
  };
  return { isDragOver, dropHandlers };
}
