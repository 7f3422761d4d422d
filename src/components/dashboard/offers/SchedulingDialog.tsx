import { Dialog, DialogContent, DialogTitle } from '@veltrana/design-system/dialog';

type SchedulingDialogProps = { address: string; open: boolean; onOpenChange: (open: boolean) => void };

/** The scheduling service's own page, over the program. */
export function SchedulingDialog({ address, open, onOpenChange }: SchedulingDialogProps) {
  return (
    <Dialog open={open} onOpenChange={onOpenChange}>
      <DialogContent size="page" flush aria-describedby={undefined}>
        <DialogTitle className="px-6">Termin buchen</DialogTitle>
        {/* The service's page is made for white paper. */}
        <iframe src={address} title="Termin buchen" className="min-h-0 flex-1 scheme-light" />
      </DialogContent>
    </Dialog>
  );
}
