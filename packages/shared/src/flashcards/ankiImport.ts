import { z } from 'zod';

// What page and backend tell each other about packages that come from Anki.

export const MAX_ANKI_PACKAGE_BYTES = 50 * 1024 * 1024;

export const ANKI_IMPORT_ERROR_CODES = [
  'fileTooLarge',
  'importBusy',
  'importInProgress',
  'importTooComplex',
  'invalidFile',
  'tooManyCards',
  'tooManyImages',
  'tooManyNotes',
  'unsupportedModernFormat',
] as const;
export type AnkiImportErrorCode = (typeof ANKI_IMPORT_ERROR_CODES)[number];

/** Why a note was not imported. */
export const ankiSkipReasonSchema = z.enum([
  'unsupportedNotetype',
  'nestedCloze',
  'emptyAfterSanitize',
  'emptyWithoutImages',
  'imageInCloze',
]);
export type AnkiSkipReason = z.output<typeof ankiSkipReasonSchema>;

export const ankiSkippedImageReasonSchema = z.enum([
  'tooLarge',
  'unsupportedType',
  'missingInPackage',
  'uploadFailed',
]);
export type AnkiSkippedImageReason = z.output<typeof ankiSkippedImageReasonSchema>;

const skip = { reason: ankiSkipReasonSchema, notetypeName: z.string().optional() };

export const ankiImportReportSchema = z.object({
  createdSetsCount: z.number(),
  importedStandardCount: z.number(),
  importedClozeCount: z.number(),
  removedContent: z.object({ audio: z.boolean(), latex: z.boolean() }),
  /** Parents stand before their children. */
  sets: z.array(
    z.object({ id: z.string(), name: z.string(), parentId: z.string().nullable(), cardCount: z.number() }),
  ),
  skipped: z.array(z.object({ ...skip, count: z.number() })),
  skippedNotes: z.array(z.object({ ...skip, noteId: z.string(), deckName: z.string(), preview: z.string() })),
  skippedImages: z.array(z.object({ filename: z.string(), reason: ankiSkippedImageReasonSchema })),
});
export type AnkiImportReport = z.output<typeof ankiImportReportSchema>;
export type AnkiSkippedNote = AnkiImportReport['skippedNotes'][number];

export type AnkiImportHistoryEntry = {
  id: string;
  fileName: string | null;
  createdAt: Date;
  importedStandardCount: number;
  importedClozeCount: number;
  createdSetsCount: number;
  skippedNotesCount: number;
};
