import { createLernplanerActions } from '@/lib/planner/mutations';
import { getLernplanerUiActions } from '@/stores/lernplanerUi.store';

const actions = createLernplanerActions(getLernplanerUiActions());

/** The only way in which screens change the plan. */
export function useLernplanerActions() {
  return actions;
}
