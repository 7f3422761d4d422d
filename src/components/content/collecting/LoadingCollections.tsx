import { DialogBody, DialogOutro } from '@veltrana/design-system/dialog';

import { PageLoading } from '@/components/page/PageLoading';

/** As high as the form that follows. */
export function LoadingCollections() {
  return (
    <>
      <DialogBody>
        <PageLoading height="h-10" label="Collections laden" />
      </DialogBody>
      <DialogOutro />
    </>
  );
}
