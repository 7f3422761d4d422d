/*
 * Shows the editor for the options of a selection game, with the same search schema as the dnd
 * editor.
 */
import { createFileRoute } from '@tanstack/react-router';

import { SelectionGameOptionsEditorPage } from '@/components/learning-paths/SelectionGameOptionsEditorPage';
import { cmsFieldSearchSchema } from '@/lib/learning-paths/cmsFieldSearch';

export const Route = createFileRoute('/_not-authed/extension/selection')({
  validateSearch: cmsFieldSearchSchema,
  component: SelectionGameOptionsEditorPage,
});
