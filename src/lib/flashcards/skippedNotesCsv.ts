import type { AnkiSkippedNote } from '@veltrana/shared/flashcards/ankiImport';

import { getSkipReasonText } from './ankiImport';

/** The notes that an import has left out, for a table program. */
export function buildSkippedNotesCsv(notes: readonly AnkiSkippedNote[]) {
  const rows = notes.map((note) => [
    `nid:${note.noteId}`,
    note.deckName,
    note.preview,
    getSkipReasonText(note),
  ]);
  const lines = [HEADER, ...rows].map((cells) => `${cells.map(escapeCsvCell).join(';')}\r\n`);
  return new Blob([BYTE_ORDER_MARK, ...lines], { type: 'text/csv;charset=utf-8' });
}

const HEADER = ['Notiz-ID', 'Stapel', 'Anfang', 'Grund'];
const BYTE_ORDER_MARK = '\uFEFF';

export function escapeCsvCell(cell: string) {
  // Table programs would run these as formulas.
  const text = /^[=+\-@\t\r]/.test(cell) ? `'${cell}` : cell;
  return /[";\r\n]|^\s|\s$/.test(text) ? `"${text.replaceAll('"', '""')}"` : text;
}

export function skippedNotesCsvFileName(now: Date) {
  const [month, day] = [now.getMonth() + 1, now.getDate()].map((part) => String(part).padStart(2, '0'));
  return `anki-import-nicht-importiert-${now.getFullYear()}-${month}-${day}.csv`;
}
