import { Button } from '@veltrana/design-system/button';
import { DialogBody, DialogFooter } from '@veltrana/design-system/dialog';

import { PageLoading } from '@/components/page/PageLoading';

/** As high as the form that follows. */
export function LoadingCollections({ onClose }: { onClose: () => void }) {
  return (
    <>
      <DialogBody>
        <PageLoading height="h-10" label="Collections laden" />
      </DialogBody>
      <DialogFooter>
        <Button type="button" variant="subtle" onClick={onClose}>
          Abbrechen
        </Button>
      </DialogFooter>
    </>
  );
}
