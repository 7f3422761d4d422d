/*
 * Shows the editor for the options of a dnd game, with the same search schema as the selection
 * editor.
 */
import { createFileRoute } from '@tanstack/react-router';

import { DndGameOptionsEditorPage } from '@/components/learning-paths/DndGameOptionsEditorPage';
import { cmsFieldSearchSchema } from '@/lib/learning-paths/cmsFieldSearch';

export const Route = createFileRoute('/_not-authed/extension/dnd')({
  validateSearch: cmsFieldSearchSchema,
  component: DndGameOptionsEditorPage,
});
