import {
  type AnkiImportErrorCode,
  type AnkiImportReport,
  ankiImportReportSchema,
  type AnkiSkippedImageReason,
  type AnkiSkippedNote,
} from '@veltrana/shared/flashcards/ankiImport';
import { REQUEST_ID_HEADER } from '@veltrana/shared/observability';
import { generateUuid } from '@veltrana/utils/uuid.utils';
import { z } from 'zod';

import { backendFetch, BackendFetchError } from '@/lib/api/backendFetch';
import { tellOtherWindows } from '@/lib/api/otherWindows';
import { passWriteCheck } from '@/lib/api/writeCheck';
import { API_PATHS } from '@/lib/appPaths';
import { supportViewBackendUrl } from '@/lib/support-view/support-view';
import { holdUnsavedChangesGuard } from '@/lib/unsavedChanges';

export type AnkiImportFailure = { errorCode?: string; responseStatus?: number };

const IMPORT_PATIENCE_MS = 300_000; // the backend answers when it has stored every card

/** A file that is sent again, because its answer was lost, goes under the same id and is not imported twice. */
const requestIds = new WeakMap<File, string>();

/** Gives the backend a package, and answers its report or what is known of the failure. */
export async function importAnkiPackage(
  file: File,
): Promise<{ report: AnkiImportReport } | AnkiImportFailure> {
  const body = new FormData();
  body.append('file', file);
  const requestId = requestIds.get(file) ?? generateUuid();
  requestIds.set(file, requestId);
  const releasePage = holdUnsavedChangesGuard();
  try {
    await passWriteCheck();
    const response = await backendFetch(supportViewBackendUrl(API_PATHS.importAnki), {
      method: 'POST',
      headers: { [REQUEST_ID_HEADER]: requestId },
      body,
      patienceMs: IMPORT_PATIENCE_MS,
    });
    const answer: unknown = await response.json().catch(() => null);
    if (!response.ok) return toFailure(response.status, answer);
    tellOtherWindows('flashcards');
    const { data: report } = ankiImportReportSchema.safeParse(answer);
    return report ? { report } : { responseStatus: response.status };
  } catch (error) {
    return { responseStatus: error instanceof BackendFetchError ? error.status : undefined };
  } finally {
    releasePage();
  }
}

function toFailure(responseStatus: number, answer: unknown): AnkiImportFailure {
  const errorCode = z.object({ errorCode: z.string() }).safeParse(answer).data?.errorCode;
  return { errorCode: errorCode ?? (responseStatus === 413 ? 'fileTooLarge' : undefined), responseStatus };
}

// ————— What it says —————

export function ankiImportErrorMessage({ errorCode = '', responseStatus }: AnkiImportFailure) {
  if (Object.hasOwn(ERROR_MESSAGES, errorCode)) return ERROR_MESSAGES[errorCode as AnkiImportErrorCode];
  return responseStatus === 401
    ? 'Deine Sitzung ist abgelaufen. Bitte lade die Seite neu und versuche es dann noch einmal.'
    : 'Beim Import ist ein Fehler aufgetreten. Bitte versuche es später erneut.';
}

const SPLIT_DECK = 'Teile das Deck in Anki auf und importiere die Teile einzeln.';

const ERROR_MESSAGES: Record<AnkiImportErrorCode, string> = {
  fileTooLarge: 'Die Datei ist zu groß. Es werden maximal 50 MB pro Import unterstützt.',
  importBusy: 'Gerade laufen zu viele Importe. Versuche es in einer Minute noch einmal.',
  importInProgress: 'Ein Import läuft bereits. Warte, bis er fertig ist.',
  importTooComplex: `Das Deck ist zu umfangreich oder zu komplex für den Import. ${SPLIT_DECK}`,
  invalidFile: 'Keine gültige Anki-Datei. Bitte wähle eine .apkg-Datei, die du aus Anki exportiert hast.',
  tooManyCards: `Das Deck ergibt zu viele Karteikarten. Es werden maximal 10.000 Karteikarten pro Import unterstützt. ${SPLIT_DECK}`,
  tooManyImages: `Das Deck enthält zu viele Bilder. Es werden maximal 500 Bilder pro Import unterstützt. ${SPLIT_DECK}`,
  tooManyNotes: `Das Deck enthält zu viele Karten. Es werden maximal 2.000 Notizen pro Import unterstützt. ${SPLIT_DECK}`,
  unsupportedModernFormat:
    'Die Datei liegt in einem neueren Anki-Format vor. Exportiere sie erneut mit Unterstützung für ältere Anki-Versionen:',
};

export function getSkipReasonText({
  notetypeName,
  reason,
}: Pick<AnkiSkippedNote, 'notetypeName' | 'reason'>) {
  const isNamed = reason === 'unsupportedNotetype' && notetypeName;
  return isNamed ? `${SKIP_REASONS[reason]} („${notetypeName}“)` : SKIP_REASONS[reason];
}

const SKIP_REASONS: Record<AnkiSkippedNote['reason'], string> = {
  unsupportedNotetype: 'Nicht unterstützter Notiztyp',
  nestedCloze: 'Verschachtelte Lückentexte werden nicht unterstützt',
  emptyAfterSanitize: 'Kein darstellbarer Inhalt nach der Bereinigung',
  emptyWithoutImages: 'Eine Seite bestand nur aus Bildern, die nicht übernommen werden konnten',
  imageInCloze: 'Bild in einer Lücke wird nicht unterstützt',
};

export const SKIPPED_IMAGE_REASONS: Record<AnkiSkippedImageReason, string> = {
  tooLarge: 'zu groß',
  unsupportedType: 'nicht unterstütztes Format',
  missingInPackage: 'fehlt im Paket',
  uploadFailed: 'Upload fehlgeschlagen',
};

// ————— Imported sets —————

/** The names that lead to each set, its own last. */
export function findSetPaths(sets: AnkiImportReport['sets']) {
  const paths = new Map<string, string[]>();
  for (const { id, name, parentId } of sets) {
    paths.set(id, [...(paths.get(parentId ?? '') ?? []), name]);
  }
  return paths;
}
