import type { PlatformArt } from '@veltrana/shared/planner/drafts';
import type { ComponentType } from 'react';

import { ContentPickerDialog, type PackagePickerDialogProps } from './ContentPickerDialog';
import { LernpfadPickerDialog } from './LernpfadPickerDialog';

/** Contents of the platform are picked; packages of one's own are described in a form. */
export const PACKAGE_PICKERS: Record<PlatformArt, ComponentType<PackagePickerDialogProps>> = {
  lernpfad: LernpfadPickerDialog,
  inhalte: ContentPickerDialog,
};
