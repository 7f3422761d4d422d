/*
 * Turns the outcome of an upload into toasts, log entries and a list of the files that are still
 * missing. Both handlers send thrown failures through one function that classifies them and either
 * logs or reports them. The list classifies the same failures again, but only for their wording,
 * so building it reports nothing twice. A file counts as stored only when the server's answer says
 * success; having arrived is not enough.
 */
import { pluralize } from '@veltrana/utils/pluralize';

import { invalidateQueries } from '@/lib/api/invalidateQueries';
import { tellOtherWindows } from '@/lib/api/otherWindows';
import { classifyUploadFailure, unwrapUploadError, type UploadFailureKind } from '@/lib/api/uploadFailures';
import type { FailedUpload, UploadedFile, UploadError } from '@/lib/api/uploads';
import { toast } from '@/lib/errorHandling/toast';
import { logger, reportError } from '@/lib/logger';

import { invalidateCollections } from './mutations';

/** What the backend says of a file that reached it. */
export type StoredFileAnswer = { result: 'success' | 'error' };

const OPERATION = { operation: 'collections.uploadFiles' };
const NOTHING_STORED = 'Die Dateien konnten nicht hochgeladen werden. Bitte versuche es noch einmal.';

/** Tells how it went, and shows the new files in the lists. */
export async function handleUploadComplete(
  uploaded: readonly UploadedFile<StoredFileAnswer>[],
  failed: readonly FailedUpload[] = [],
) {
  // With three files uploaded, one of them answered with `error`, and one more failed, `stored` is
  // 2, `total` is 4 and `missing` is 2, so the toast says "2 von 4 Dateien".
  const stored = uploaded.filter(({ serverData }) => serverData.result === 'success').length;
  const total = uploaded.length + failed.length;
  const missing = total - stored;

  // Refused files come with an answer and not with an error, so only the failed ones are reported
  // here.
  for (const { error } of failed) reportUploadFailure(error);
  if (missing > 0 && stored === 0) toast.error(NOTHING_STORED);
  else if (missing > 0) {
    // Some files are stored here. The branch after this one is reached only when nothing is
    // missing, so there `stored === 0` means that both lists were empty.
    toast.error(
      `${missing} von ${total} Dateien konnten nicht hochgeladen werden. Bitte versuche es für diese noch einmal.`,
    );
  } else if (stored === 0) toast.error('Es wurden keine Dateien hochgeladen. Prüfe Dateigröße und Dateityp.');
  else toast.success(`${pluralize(stored, 'Datei', 'Dateien')} hochgeladen`);

  // Runs after failures as well, since some files may have been stored. The other windows are told
  // before this one waits for its own lists.
  tellOtherWindows('collections');
  await Promise.all([invalidateCollections(), invalidateQueries.invalidateSearchResults()]);
}

/**
 * Reports first and takes the kind from the same call, so the toast and the report rest on one
 * classification.
 */
export function handleUploadError(error: UploadError) {
  toast.error(FAILURE_TEXTS[reportUploadFailure(error).kind]);
}

/**
 * Keyed by each kind of failure, so a new kind without a text does not compile.
 */
const FAILURE_TEXTS: Readonly<Record<UploadFailureKind['kind'], string>> = {
  'file-rule': 'Die Dateien konnten nicht hochgeladen werden. Prüfe Dateigröße und Dateityp.',
  connection:
    'Die Verbindung zum Upload-Server ist fehlgeschlagen. Prüfe deine Internetverbindung oder versuche es in einem anderen Netzwerk.',
  'signed-out': 'Deine Anmeldung ist abgelaufen. Melde dich neu an und versuche es noch einmal.',
  other: NOTHING_STORED,
};

/** Broken rules and ended sessions are nobody's fault in the program, and make no error report. */
function reportUploadFailure(thrown: UploadError) {
  // Both the classification and the logged code come from the unwrapped error; the wrapper is used
  // for neither.
  const error = unwrapUploadError(thrown);
  const failure = classifyUploadFailure(error);
  const uploadErrorCode = error.code;
  switch (failure.kind) {
    case 'file-rule':
      logger.info(
        { ...OPERATION, uploadErrorCode, uploadRejection: failure.rule },
        'Upload rejected by the file rules',
      );
      break;
    case 'signed-out':
      logger.info({ ...OPERATION, uploadErrorCode }, 'Upload refused without a session');
      break;
    case 'connection':
      // The new error puts the reason into its message and keeps the original as its cause, so the
      // report still leads back to what was thrown.
      reportError(new Error(`Upload request got no response: ${failure.reason}`, { cause: error }), {
        ...OPERATION,
        uploadHost: failure.host ?? 'unknown',
        uploadPhase: failure.phase,
      });
      break;
    case 'other':
      reportError(error, OPERATION);
  }
  return failure;
}

// ————— What is still to be uploaded —————

export type MissingFile = { file: File; reason: string; canRetry: boolean };

/**
 * Lists failed files first, then those that the backend refused. Only a broken file rule rules out
 * another try; after an ended session or a lost connection the same file may go again. With
 * nothing failed or refused the list is empty.
 */
export function listMissingFiles(
  uploaded: readonly UploadedFile<StoredFileAnswer>[],
  failed: readonly FailedUpload[],
): MissingFile[] {
  const refused = uploaded.filter(({ serverData }) => serverData.result !== 'success');
  return [
    ...failed.map(({ error, file }) => {
      const failure = classifyUploadFailure(unwrapUploadError(error));
      return { file, reason: describeReason(failure), canRetry: failure.kind !== 'file-rule' };
    }),
    ...refused.map(({ file }) => ({ file, reason: 'Ließ sich nicht speichern', canRetry: true })),
  ];
}

function describeReason(failure: UploadFailureKind) {
  switch (failure.kind) {
    case 'file-rule':
      return RULE_REASONS[failure.rule];
    case 'signed-out':
      return 'Anmeldung abgelaufen';
    case 'connection':
      return 'Verbindung unterbrochen';
    case 'other':
      return 'Ließ sich nicht speichern';
  }
}

/**
 * Taken from the failure type itself, so a rule added there has to get a reason in the table below
 * before this compiles.
 */
type FileRule = Extract<UploadFailureKind, { kind: 'file-rule' }>['rule'];

const RULE_REASONS: Readonly<Record<FileRule, string>> = {
  FileCountMismatch: 'Zu viele Dateien auf einmal',
  FileSizeMismatch: 'Zu groß',
  InvalidFileType: 'Kein PDF, JPG, PNG, GIF oder WebP',
  TOO_LARGE: 'Zu groß',
  TOO_MANY_FILES: 'Zu viele Dateien auf einmal',
  TOO_SMALL: 'Leere Datei',
};
