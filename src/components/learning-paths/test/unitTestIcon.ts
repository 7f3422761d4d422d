import { ClipboardCheck } from 'lucide-react';

/** The test at the end of a lesson, wherever it shows. */
export const UNIT_TEST_ICON = ClipboardCheck;
