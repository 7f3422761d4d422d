/*
 * Shows a stored file in a large dialog, with a button that opens it in a new tab. Which file it
 * is comes from the store, and closing goes back through the store's actions.
 */
import { Button } from '@veltrana/design-system/button';
import {
  Dialog,
  DialogBody,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
} from '@veltrana/design-system/dialog';
import { ExternalLink } from 'lucide-react';

import { getFileKindLabel } from '@/lib/personal-space/collectionItemKinds';
import { useSignedFileUrl } from '@/lib/personal-space/queries';
import { useFileViewerStore } from '@/stores/personal-space/fileViewer.store';

import { FilePreview } from '../viewer/FilePreview';

/** Opened through its store. */
export function FileViewerDialog() {
  const { actions, fileKey, fileName, isOpen, mimeType } = useFileViewerStore();

  // The preview needs key, name and type together, while the button only needs the key. The title
  // falls back to "Datei" when there is no name, so the dialog keeps an accessible name.
  return (
    <Dialog open={isOpen} onOpenChange={(open) => !open && actions.closeFileViewer()}>
      <DialogContent size="full">
        <DialogHeader>
          <DialogTitle className="truncate text-nowrap">{fileName ?? 'Datei'}</DialogTitle>
          <DialogDescription>{getFileKindLabel(mimeType)}</DialogDescription>
        </DialogHeader>
        <DialogBody className="flex">
          <div className="bg-muted flex min-h-40 min-w-0 flex-1 flex-col justify-center rounded-lg">
            {fileKey && fileName && mimeType && (
              <FilePreview fileKey={fileKey} fileName={fileName} mimeType={mimeType} />
            )}
          </div>
        </DialogBody>
        {fileKey && (
          <DialogFooter>
            <OpenFileInNewTabButton fileKey={fileKey} />
          </DialogFooter>
        )}
      </DialogContent>
    </Dialog>
  );
}

function OpenFileInNewTabButton({ fileKey }: { fileKey: string }) {
  const { data } = useSignedFileUrl(fileKey);
  // The link appears only once the signed address has arrived. Until then, or if it cannot be had,
  // the footer stays without a button.
  if (!data?.url) return null;
  return (
    <Button asChild variant="secondary">
      <a href={data.url} target="_blank" rel="noreferrer">
        <ExternalLink aria-hidden />
        In neuem Tab öffnen
      </a>
    </Button>
  );
}
