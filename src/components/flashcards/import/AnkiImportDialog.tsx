/*
 * Lets the user pick an Anki package, sends it and shows either the report or the reason it
 * failed. One `ImportState` value decides what the dialog holds: the dropzone while idle, loading
 * or failed, and the report after success. `takeFile` sets the file, `startImport` takes it
 * through loading to success or error, and `changeOpen` starts over at the next opening. During
 * loading, closing, choosing and sending again are all blocked.
 */
import { Alert, AlertDescription, AlertTitle } from '@veltrana/design-system/alert';
import { Button } from '@veltrana/design-system/button';
import {
  Dialog,
  DialogBody,
  DialogContent,
  DialogFooter,
  DialogIntro,
  DialogOutro,
  DialogTrigger,
} from '@veltrana/design-system/dialog';
import { bringIntoSight } from '@veltrana/design-system/scroll';
import { type AnkiImportReport, MAX_ANKI_PACKAGE_BYTES } from '@veltrana/shared/flashcards/ankiImport';
import { TriangleAlert, Upload } from 'lucide-react';
import { useState } from 'react';

import { FileDropzone } from '@/components/uploads/FileDropzone';
import {
  ankiImportErrorMessage,
  type AnkiImportFailure,
  importAnkiPackage,
} from '@/lib/flashcards/ankiImport';
import { useInvalidateFlashcards } from '@/lib/flashcards/mutations';

import { AnkiExportSteps } from './AnkiExportSteps';
import { AnkiImportReportView } from './AnkiImportReportView';

/**
 * The file is kept through loading and error, so a failed import can be repeated without choosing
 * again. A refused file is not kept: `fileError` is set without `file`, which leaves the import
 * button disabled.
 */
type ImportState =
  | { status: 'idle'; file?: File; fileError?: string }
  | { status: 'loading'; file: File }
  | { status: 'success'; report: AnkiImportReport }
  | { status: 'error'; file: File; failure: AnkiImportFailure };

/** A button that opens the way of a package into the user's cards. While one is on its way, the dialog stays. */
export function AnkiImportDialog() {
  const [isOpen, setIsOpen] = useState(false);
  const [state, setState] = useState<ImportState>({ status: 'idle' });
  const { invalidateFlashcards } = useInvalidateFlashcards();
  const isLoading = state.status === 'loading';
  // After success there is no file, so `startImport` returns early if it is called then.
  const file = state.status === 'success' ? undefined : state.file;

  // Escape, a click outside and the buttons all report here, so this one guard holds the dialog
  // open while a request runs. The reset happens on opening and not on closing, or the dropzone
  // would flash up in place of the report during the fade.
  function changeOpen(opens: boolean) {
    if (isLoading) return;
    setIsOpen(opens);
    if (opens) setState({ status: 'idle' }); // what was there stays while the dialog fades
  }

  // A file of exactly the maximum size is accepted. `undefined` means the choice was cleared and
  // leads back to the empty idle state. Taking a file also drops an earlier error or failure,
  // since the whole state is replaced.
  function takeFile(chosen: File | undefined) {
    const isTooLarge = chosen !== undefined && chosen.size > MAX_ANKI_PACKAGE_BYTES;
    setState(
      isTooLarge
        ? { status: 'idle', fileError: 'Die Datei ist zu groß. Es werden maximal 50 MB unterstützt.' }
        : { status: 'idle', file: chosen },
    );
  }

  // `file` is the one from the render in which the button was clicked, and the disabled dropzone
  // keeps it from changing meanwhile. A failure arrives as a value without a `report` key, and
  // that value is stored as it is for the alert.
  async function startImport() {
    if (!file || isLoading) return;
    setState({ status: 'loading', file });
    const answer = await importAnkiPackage(file);
    if ('report' in answer) {
      setState({ status: 'success', report: answer.report });
      // The report is set first, so it does not wait for the card queries to be refreshed. Without
      // this call, lists already in the cache would not learn of the new sets.
      await invalidateFlashcards();
    } else {
      setState({ status: 'error', file, failure: answer });
    }
  }

  return (
    <Dialog open={isOpen} onOpenChange={changeOpen}>
      <DialogTrigger asChild>
        <Button type="button" className="max-lg:w-full">
          <Upload aria-hidden />
          Datei importieren
        </Button>
      </DialogTrigger>
      <DialogContent showClose={!isLoading}>
        <DialogIntro title="Anki-Deck importieren">
          Importiere ein Anki-Deck als Karteikarten-Sets.
        </DialogIntro>
        <DialogBody className="flex flex-col gap-4">
          {state.status === 'success' ? (
            <AnkiImportReportView report={state.report} />
          ) : (
            <FileDropzone
              accept=".apkg"
              label="Zieh deine Anki-Datei hierher oder wähle sie aus."
              touchLabel="Wähle eine Anki-Datei von deinem Gerät."
              hint=".apkg-Datei, exportiert mit „Unterstütze ältere Anki-Versionen“"
              file={file}
              error={state.status === 'idle' ? state.fileError : undefined}
              disabled={isLoading}
              onFileChange={takeFile}
              onFileReject={() =>
                setState({
                  status: 'idle',
                  fileError: 'Das ist keine .apkg-Datei. Wähle ein aus Anki exportiertes Deck.',
                })
              }
            />
          )}
          {state.status === 'error' && <FailedImport failure={state.failure} />}
        </DialogBody>
        {state.status === 'success' ? (
          <DialogFooter>
            <Button type="button" onClick={() => changeOpen(false)}>
              Fertig
            </Button>
          </DialogFooter>
        ) : (
          <DialogOutro cancel={{ disabled: isLoading }}>
            <Button type="button" disabled={!file} loading={isLoading} onClick={() => void startImport()}>
              {isLoading ? 'Wird importiert…' : 'Importieren'}
            </Button>
          </DialogOutro>
        )}
      </DialogContent>
    </Dialog>
  );
}

/**
 * Shown below the dropzone, so the alert is brought into sight by its ref when it mounts. For a
 * package in the unsupported modern format the export steps follow the message, because the remedy
 * is a new export with the option for older Anki versions.
 */
function FailedImport({ failure }: { failure: AnkiImportFailure }) {
  return (
    <Alert variant="scarlet" ref={bringIntoSight}>
      <TriangleAlert aria-hidden />
      <AlertTitle>Import fehlgeschlagen</AlertTitle>
      <AlertDescription>
        <p>{ankiImportErrorMessage(failure)}</p>
        {failure.errorCode === 'unsupportedModernFormat' && <AnkiExportSteps />}
      </AlertDescription>
    </Alert>
  );
}
