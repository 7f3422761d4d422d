import { CustomAlertDialog } from '@veltrana/design-system/custom-alert-dialog';
import { Slot } from 'radix-ui';
import { type ReactElement, useState } from 'react';

type CommentConfirmDialogProps = {
  title: string;
  description: string;
  actionLabel: string;
  destructive?: boolean;
  /** Tells of its own failure. The dialog stays until it has ended. */
  onConfirm: () => Promise<unknown>;
  /** Opens the dialog. */
  trigger: ReactElement;
};

export function CommentConfirmDialog({
  title,
  description,
  actionLabel,
  destructive = false,
  onConfirm,
  trigger,
}: CommentConfirmDialogProps) {
  const [isOpen, setIsOpen] = useState(false);

  return (
    <>
      <Slot.Root aria-haspopup="dialog" onClick={() => setIsOpen(true)}>
        {trigger}
      </Slot.Root>
      <CustomAlertDialog
        open={isOpen}
        onOpenChange={setIsOpen}
        title={title}
        description={description}
        actions={[
          {
            label: actionLabel,
            variant: destructive ? 'destructive' : 'primary',
            onClick: onConfirm,
          },
        ]}
      />
    </>
  );
}
