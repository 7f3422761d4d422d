import { z } from 'zod';

import {
  FIRST_STEPS_SECTION_IDS,
  FIRST_STEPS_TASK_IDS,
  type FirstStepsSectionId,
  type FirstStepsTaskId,
} from './firstSteps';

/** What the user decided about the first steps. */
export type FirstStepsChoices = {
  autoOpenedSections: FirstStepsSectionId[];
  closedSections: FirstStepsSectionId[];
  hasDismissedAutoPanel: boolean;
  skippedTaskIds: FirstStepsTaskId[];
};

export type FirstStepsState = FirstStepsChoices & {
  /** Only what was done `live` is announced; the rest counts silently. */
  taskStatuses: { taskId: FirstStepsTaskId; status: 'completed'; source: 'live' | 'backfill' }[];
  access: { llmFeedback: boolean };
};

const sectionId = z.enum(FIRST_STEPS_SECTION_IDS);
const taskId = z.enum(FIRST_STEPS_TASK_IDS);

export const firstStepsUpdateSchema = z.discriminatedUnion('type', [
  z.object({ type: z.literal('closeSections'), sectionIds: z.array(sectionId) }),
  z.object({ type: z.literal('reopenSections'), sectionIds: z.array(sectionId) }),
  z.object({ type: z.literal('dismissAutoPanel') }),
  z.object({ type: z.literal('markPanelAutoOpened'), sectionId }),
  z.object({ type: z.literal('skipTask'), taskId }),
  z.object({ type: z.literal('unskipTask'), taskId }),
]);
export type FirstStepsUpdate = z.infer<typeof firstStepsUpdateSchema>;

/** The choices after an update. The page shows them at once, the backend keeps them. */
export function reduceFirstStepsState<Choices extends FirstStepsChoices>(
  choices: Choices,
  update: FirstStepsUpdate,
): Choices {
  const { autoOpenedSections, closedSections, skippedTaskIds } = choices;
  switch (update.type) {
    case 'closeSections':
      return { ...choices, closedSections: withSections(closedSections, update.sectionIds) };
    case 'reopenSections':
      return { ...choices, closedSections: closedSections.filter((id) => !update.sectionIds.includes(id)) };
    case 'dismissAutoPanel':
      return { ...choices, hasDismissedAutoPanel: true };
    case 'markPanelAutoOpened':
      return { ...choices, autoOpenedSections: withSections(autoOpenedSections, [update.sectionId]) };
    case 'skipTask':
      return {
        ...choices,
        skippedTaskIds: FIRST_STEPS_TASK_IDS.filter(
          (id) => id === update.taskId || skippedTaskIds.includes(id),
        ),
      };
    case 'unskipTask':
      return { ...choices, skippedTaskIds: skippedTaskIds.filter((id) => id !== update.taskId) };
  }
}

function withSections(old: readonly FirstStepsSectionId[], added: readonly FirstStepsSectionId[]) {
  return FIRST_STEPS_SECTION_IDS.filter((id) => old.includes(id) || added.includes(id));
}
