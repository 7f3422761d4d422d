/*
 * Mirrors the lightbox store in a dialog: whoever calls openModal decides what is shown, and
 * closing goes back through closeModal. A click anywhere in the dialog's content closes it, except
 * on the picture, which keeps its clicks to itself.
 */
import { Dialog, DialogContent, DialogDescription, DialogTitle } from '@veltrana/design-system/dialog';
import type { SyntheticEvent } from 'react';

import { useLightboxStore } from '@/stores/lightbox.store';

/** Shows the picture of `useLightboxStore`. The page mounts it once. */
export function Lightbox() {
  const { modalState, closeModal } = useLightboxStore();
  // Once closed, the last picture stays in the content, so a dialog still on its way out doesn't
  // go empty.
  const image = modalState.isOpened ? modalState.image : modalState.lastImage;

  return (
    <Dialog open={modalState.isOpened} onOpenChange={(isOpen) => !isOpen && closeModal()}>
      <DialogContent size="full" className="cursor-zoom-out" onClick={closeModal}>
        <DialogTitle className="sr-only">{image?.alt || 'Bild'}</DialogTitle>
        <DialogDescription className="sr-only">Vergrößerte Ansicht des Bildes</DialogDescription>
        {image && (
          <div className="flex min-h-0 flex-1 items-center justify-center pt-8 sm:px-6">
            <img
              src={image.url}
              alt={image.alt}
              width={image.width ?? undefined}
              height={image.height ?? undefined}
              className="size-auto max-h-full max-w-full cursor-default"
              onClick={stayOpen}
              onKeyDown={stayOpen}
            />
          </div>
        )}
      </DialogContent>
    </Dialog>
  );
}

/**
 * Without this, a click on the picture would bubble up to DialogContent and close it.
 */
function stayOpen(event: SyntheticEvent) {
  event.stopPropagation();
}
