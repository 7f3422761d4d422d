import type { ComponentProps } from 'react';

import { usePending } from '@/hooks/usePending';

import { ConfirmDialog } from '../kit/ConfirmDialog';

type ConfirmWriteDialogProps = Omit<ComponentProps<typeof ConfirmDialog>, 'onConfirm' | 'pending'> & {
  /** Changes what the question is about; missing where that is no longer there. */
  write: (() => Promise<boolean>) | undefined;
  onDone?: () => void;
};

/** Asks before a change of the plan, and stays until the change has worked. */
export function ConfirmWriteDialog({ write, onDone, ...dialog }: ConfirmWriteDialogProps) {
  const [isPending, run] = usePending();

  async function confirm() {
    if (!write) return dialog.onOpenChange(false);
    if (!(await run(write))) return;
    dialog.onOpenChange(false);
    onDone?.();
  }
  return <ConfirmDialog {...dialog} pending={isPending} onConfirm={() => void confirm()} />;
}
