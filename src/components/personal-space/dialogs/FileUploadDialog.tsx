/*
 * Shows an upload dialog whose open state lives in the address, and keeps a list of the files that
 * did not make it. The dropzone reports each finished or failed round; the dialog first updates
 * its own list and then passes the result to the shared upload handlers. Files that can be retried
 * go back through the dropzone's own upload function, so a retry is reported the same way as a
 * first attempt. The list is emptied once the dialog has closed.
 */
import { useMatch, useNavigate } from '@tanstack/react-router';
import { Alert, AlertDescription, AlertTitle } from '@veltrana/design-system/alert';
import { Button, buttonVariants } from '@veltrana/design-system/button';
import { Dialog, DialogBody, DialogContent, DialogFooter, DialogIntro } from '@veltrana/design-system/dialog';
import { bringIntoSight } from '@veltrana/design-system/scroll';
import { Spinner } from '@veltrana/design-system/spinner';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { pluralize } from '@veltrana/utils/pluralize';
import { CircleAlert } from 'lucide-react';
import { useState } from 'react';

import { UploadDropzone, type UploadState } from '@/components/uploads/UploadDropzone';
import { useIsMobile } from '@/hooks/use-mobile';
import type { FailedUpload, UploadedFile } from '@/lib/api/uploads';
import { isProduction } from '@/lib/environment';
import {
  handleUploadComplete,
  handleUploadError,
  listMissingFiles,
  type MissingFile,
  type StoredFileAnswer,
} from '@/lib/personal-space/uploads';

type FileUploadDialogProps = {
  /** Where the files go; null for the top level. */
  collectionId: string | null;
};

/** Open while the address of the personal space says so. */
export function FileUploadDialog({ collectionId }: FileUploadDialogProps) {
  const isOpen = useMatch({
    from: '/_authed/_onboarded/_free/personal-space/',
    shouldThrow: false,
    // Only a literal true opens the dialog. On any other route there is no match and the result is
    // undefined, which is read as closed further down.
    select: ({ search }) => search.isUploadDialogOpen === true,
  });
  const [missing, setMissing] = useState<readonly MissingFile[]>([]);
  const navigate = useNavigate();
  // Only the view is carried over, which drops the flag that keeps the dialog open. Replacing the
  // history entry means that going back does not open it again.
  const close = () =>
    void navigate({ to: '/personal-space', search: ({ view }) => ({ view }), replace: true });

  /** A file that came again, or under the same name, is spoken of once. */
  function note(uploaded: readonly UploadedFile<StoredFileAnswer>[], failed: readonly FailedUpload[]) {
    // Names from both outcomes are collected, so a retry that worked also clears its old entry.
    // With a.pdf and b.png missing, a round with only a.pdf removes the earlier a.pdf, leaves
    // b.png, and adds whatever this round still lacks.
    const names = new Set([...uploaded, ...failed].map(({ file }) => file.name));
    setMissing((earlier) => [
      ...earlier.filter(({ file }) => !names.has(file.name)),
      ...listMissingFiles(uploaded, failed),
    ]);
  }

  return (
    <Dialog open={isOpen ?? false} onOpenChange={(open) => !open && close()}>
      {/* Whoever has closed it has seen what is missing. What fails from then on is there the next time. */}
      <DialogContent data-own-entry size="lg" onCloseAutoFocus={() => setMissing([])}>
        <DialogIntro title="Dateien hochladen">PDFs bis 16 MB und Bilder bis 8 MB.</DialogIntro>
        <DialogBody className="flex flex-col gap-4">
          <UploadDropzone<StoredFileAnswer>
            endpoint="imageUploader"
            input={{ collectionId }}
            content={ZONE_CONTENT}
            appearance={ZONE_APPEARANCE}
            onClientUploadComplete={(uploaded, failed) => {
              note(uploaded, failed);
              void handleUploadComplete(uploaded, failed);
            }}
            onUploadError={(error, failed) => {
              // No uploaded files are reported on this path, hence the empty list; only the names
              // of the failed ones replace earlier entries.
              note([], failed);
              handleUploadError(error);
            }}
          >
            {({ isUploading, upload }) =>
              missing.length > 0 && <MissingFiles isBusy={isUploading} missing={missing} onRetry={upload} />
            }
          </UploadDropzone>
          {!isProduction && (
            <p className="text-muted-foreground text-sm">
              Hinweis: Außerhalb von Production lädt es langsamer.
            </p>
          )}
        </DialogBody>
        <DialogFooter>
          <Button type="button" onClick={close}>
            Fertig
          </Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  );
}

const ZONE_CONTENT = {
  // Rendered as an element rather than called, because ZoneLabel uses a hook and so has to be a
  // component of its own.
  label: (state: UploadState) => <ZoneLabel {...state} />,
  allowedContent: 'PDFs (max. 16 MB) und Bilder (max. 8 MB)',
  // The order of the checks matters: not being ready wins over everything, then idle, and only
  // then does the progress count.
  button: ({ isUploading, ready, uploadProgress }: UploadState) => {
    if (!ready) return <Busy>Bitte warten</Busy>;
    if (!isUploading) return 'Dateien auswählen';
    // Rounded down, so 99.6 reads "99 %". At 100 the bytes are sent but the upload still counts as
    // running, so a spinner replaces the number.
    return uploadProgress < 100 ? `${Math.floor(uploadProgress)} %` : <Busy>Wird verarbeitet</Busy>;
  },
};

/**
 * The container is the Tailwind group, which lets the button respond to aria-disabled on the
 * container without a prop of its own.
 */
const ZONE_APPEARANCE = {
  container: mergeClassNames(
    'group flex w-full flex-col items-center gap-2 rounded-lg border border-dashed border-input px-6 py-10 text-center',
    'outline-ring outline-offset-2 transition-colors focus-visible:outline-2',
    'hover:border-input-hover data-dragging:border-focus data-dragging:bg-selected',
    'aria-disabled:cursor-default',
  ),
  label: 'font-medium text-balance',
  allowedContent: 'text-muted-foreground text-sm',
  button: mergeClassNames(
    buttonVariants({ variant: 'secondary' }),
    'mt-3 tabular-nums group-aria-disabled:pointer-events-none',
  ),
};

function ZoneLabel({ files: { length }, isUploading }: UploadState) {
  const isMobile = useIsMobile();
  // While uploading, the text counts the files; otherwise it depends on the device, as dragging is
  // only suggested where the layout is not mobile.
  if (isUploading) return pluralize(length, 'Datei wird hochgeladen', 'Dateien werden hochgeladen');
  return isMobile ? 'Wähle Dateien von deinem Gerät.' : 'Zieh deine Dateien hierher oder wähle sie aus.';
}

function Busy({ children }: { children: string }) {
  return (
    <>
      <Spinner aria-hidden />
      {children}
    </>
  );
}

type MissingFilesProps = {
  isBusy: boolean;
  missing: readonly MissingFile[];
  onRetry: (files: readonly File[]) => void;
};

function MissingFiles({ isBusy, missing, onRetry }: MissingFilesProps) {
  // Files that cannot be retried stay in the list with their reason but are not sent again. With
  // three missing and two that can be retried, the title counts three and the button sends two;
  // with none, the button is gone.
  const retried = missing.filter(({ canRetry }) => canRetry).map(({ file }) => file);
  // React calls the ref function when the alert is mounted, so it is brought into sight when the
  // first file goes missing, not for each later one.
  return (
    <Alert variant="scarlet" ref={bringIntoSight}>
      <CircleAlert aria-hidden />
      <AlertTitle>{pluralize(missing.length, 'Datei fehlt', 'Dateien fehlen')} noch</AlertTitle>
      <AlertDescription className="justify-items-stretch">
        <ul className="flex flex-col gap-1">
          {missing.map(({ file, reason }) => (
            <li key={file.name} className="flex justify-between gap-x-4 max-sm:flex-col">
              <span className="min-w-0 wrap-anywhere">{file.name}</span>
              <span className="text-foreground shrink-0">{reason}</span>
            </li>
          ))}
        </ul>
        {retried.length > 0 && (
          <Button
            type="button"
            size="sm"
            variant="secondary"
            loading={isBusy}
            className="justify-self-start"
            onClick={() => onRetry(retried)}
          >
            Erneut versuchen
          </Button>
        )}
      </AlertDescription>
    </Alert>
  );
}
