import Sqlite from 'better-sqlite3';
import { z } from 'zod';

import { type Database, readValue } from '../../database';
import { ImportRefusal } from './package';

export type AnkiNote = {
  id: string;
  notetype: AnkiNotetype | undefined; // none that the collection knows
  fields: string[];
  tags: string;
  /** Which templates it has cards for, and the decks they lie in. */
  cards: { ord: number; deckName: string }[];
};

export type AnkiNotetype = z.output<typeof notetypeSchema>;

/** Reports repeat it for every note. */
const nameSchema = z.string().transform((name) => name.slice(0, 500));

const notetypeSchema = z.object({
  name: nameSchema,
  /** 1: its texts have gaps */
  type: z.number(),
  flds: z.array(z.object({ name: z.string() })),
  tmpls: z.array(z.object({ name: z.string(), qfmt: z.string(), afmt: z.string() })),
});

const MAX_NOTES = 2000;
export const MAX_CARDS = 10_000;

/** Reads the notes of a collection that somebody else may have made to harm us. */
export function readNotes(file: Buffer): AnkiNote[] {
  let db: Database | undefined;
  try {
    db = openCollection(file);
    return selectNotes(db);
  } catch (error) {
    throw error instanceof ImportRefusal ? error : new ImportRefusal('invalidFile');
  } finally {
    db?.close();
  }
}

function openCollection(file: Buffer) {
  // A database in memory has no write-ahead log; the two bytes say that this one needs none.
  file.fill(1, 18, 20);
  const db = new Sqlite(file, { readonly: true });
  db.pragma('trusted_schema = off');
  // Views and computed columns would run what the package's author wrote, for as long as they like.
  const plainColumns = readValue(
    db,
    `select count(*) from sqlite_schema as origin, pragma_table_xinfo(origin.name) as field
       where origin.type = 'table' and origin.rootpage > 0 and field.hidden = 0
         and (origin.name, field.name) in (values ('col', 'models'), ('col', 'decks'),
           ('notes', 'id'), ('notes', 'mid'), ('notes', 'tags'), ('notes', 'flds'),
           ('cards', 'nid'), ('cards', 'did'), ('cards', 'odid'), ('cards', 'ord'))`,
  );
  if (plainColumns !== 10) throw new ImportRefusal('invalidFile');
  return db;
}

function selectNotes(db: Database): AnkiNote[] {
  const { decks, models } = db
    .prepare<[], Record<'decks' | 'models', string>>(
      'select cast(decks as text) as decks, cast(models as text) as models from col limit 1',
    )
    .get()!;
  const notetypes = new Map(Object.entries(readJson(notetypeSchema, models)));
  const deckNames = new Map(
    Object.entries(readJson(z.object({ name: nameSchema }), decks)).map(([id, { name }]) => [id, name]),
  );

  // Numbers are read as text: they may be larger than ours can be.
  const notes = db
    .prepare<[number], Record<'id' | 'mid' | 'tags' | 'flds', string>>(
      `select cast(cast(id as integer) as text) as id, cast(mid as text) as mid, cast(tags as text) as tags,
         cast(flds as text) as flds
       from notes limit ?`,
    )
    .all(MAX_NOTES + 1);
  if (notes.length > MAX_NOTES) throw new ImportRefusal('tooManyNotes');

  // What is studied apart for a while still belongs to the deck that it came from.
  const cards = db
    .prepare<[number], { noteId: string; deckId: string; ord: number }>(
      `select cast(cast(nid as integer) as text) as noteId, cast(case when odid then odid else did end as text) as deckId,
         cast(ord as integer) as ord
       from cards limit ?`,
    )
    .all(MAX_CARDS + 1);
  if (cards.length > MAX_CARDS) throw new ImportRefusal('tooManyCards');

  const cardsOf = new Map<string, AnkiNote['cards']>(notes.map(({ id }) => [id, []]));
  for (const { deckId, noteId, ord } of cards) {
    cardsOf.get(noteId)?.push({ ord, deckName: deckNames.get(deckId) ?? '' });
  }
  return notes.map(({ flds, id, mid, tags }) => ({
    id,
    notetype: notetypes.get(mid),
    fields: flds.split('\u001F'),
    tags,
    cards: cardsOf.get(id)!.toSorted((a, b) => a.ord - b.ord),
  }));
}

const readJson = <Entry extends z.ZodType>(entry: Entry, json: string) =>
  z.record(z.string(), entry).parse(JSON.parse(json));
