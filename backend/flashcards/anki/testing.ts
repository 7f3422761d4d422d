/*
 * Builds Anki packages in memory from a short description of their notes. The collection is a
 * SQLite database that gets its tables, note types, decks, notes and cards in turn, may then be
 * altered by the caller, and ends up serialized in a zip archive next to the media. Ids are not
 * given but derived from positions: that of a note type in `NOTETYPES`, that of a deck among the
 * decks used, that of a note in the list.
 */
import Sqlite from 'better-sqlite3';
import { zipSync } from 'fflate';

/**
 * Just the fields are required. Without the rest a note is of type `basic`, lies in the deck
 * `Standard` and has one card, for the first template.
 */
type SampleNote = {
  notetype?: keyof typeof NOTETYPES;
  fields: string[];
  deck?: string;
  /** The templates that it has cards for, or its gaps less one. */
  cards?: number[];
};

type SamplePackage = {
  notes: readonly SampleNote[];
  media?: Readonly<Record<string, Uint8Array>>;
  /** What somebody does to the collection before it is packed. */
  change?: (db: Sqlite.Database) => void;
  collectionName?: string;
};

const template = (name: string, qfmt: string, afmt: string) => ({ name, qfmt, afmt });
const fields = (...names: string[]) => names.map((name, ord) => ({ name, ord }));
const FRONT = template('Karte 1', '{{Vorderseite}}', '{{FrontSide}}\n\n<hr id=answer>\n\n{{Rückseite}}');

const NOTETYPES = {
  basic: { name: 'Einfach', type: 0, flds: fields('Vorderseite', 'Rückseite'), tmpls: [FRONT] },
  reversed: {
    name: 'Einfach (beide Richtungen)',
    type: 0,
    flds: fields('Vorderseite', 'Rückseite'),
    tmpls: [FRONT, template('Karte 2', '{{Rückseite}}', '{{FrontSide}}<hr id="answer">{{Vorderseite}}')],
  },
  cloze: {
    name: 'Lückentext',
    type: 1,
    flds: fields('Text', 'Mehr'),
    tmpls: [template('Lücke', '{{cloze:Text}}', '{{cloze:Text}}<br>{{#Mehr}}<i>{{Mehr}}</i>{{/Mehr}}')],
  },
};

/** A package as Anki exports it for its older versions. */
export function makeAnkiPackage({
  change,
  collectionName = 'collection.anki2',
  media = {},
  notes,
}: SamplePackage): Buffer {
  const db = new Sqlite(':memory:');
  db.exec(`
    create table col (id integer primary key, crt integer, mod integer, scm integer, ver integer, dty integer,
      usn integer, ls integer, conf text, models text, decks text, dconf text, tags text);
    create table notes (id integer primary key, guid text, mid integer, mod integer, usn integer, tags text,
      flds text, sfld integer, csum integer, flags integer, data text);
    create table cards (id integer primary key, nid integer, did integer, ord integer, mod integer, usn integer,
      type integer, queue integer, due integer, ivl integer, factor integer, reps integer, lapses integer,
      left integer, odue integer, odid integer, flags integer, data text);
  `);
  const kinds = Object.keys(NOTETYPES);
  // The set keeps each name once, in the order of first use, and a deck's id is its position plus
  // one: notes in A, B and A give A the id 1 and B the id 2.
  const decks = [...new Set(notes.map(({ deck = 'Standard' }) => deck))];
  // Note types are keyed by position from 0, so `basic` is "0" and `cloze` is "2". `mid` below
  // relies on the same order.
  db.prepare('insert into col (id, ver, models, decks) values (1, 11, ?, ?)').run(
    JSON.stringify(Object.fromEntries(Object.values(NOTETYPES).entries())),
    JSON.stringify(Object.fromEntries(decks.map((name, id) => [id + 1, { name }]))),
  );

  const addNote = db.prepare("insert into notes (id, mid, tags, flds) values (?, ?, '', ?)");
  const addCard = db.prepare('insert into cards (nid, did, odid, ord) values (?, ?, 0, ?)');
  const firstId = 1_700_000_000_000;
  db.transaction(() => {
    for (const [index, note] of notes.entries()) {
      const { cards = [0], deck = 'Standard', notetype = 'basic' } = note;
      addNote.run(firstId + index, kinds.indexOf(notetype), note.fields.join('\u001F'));
      // An empty list leaves the note without cards.
      for (const ord of cards) addCard.run(firstId + index, decks.indexOf(deck) + 1, ord);
    }
  })();
  // Runs when all rows are in and before the database is serialized, so that whatever it changes
  // ends up in the package.
  change?.(db);
  const collection = db.serialize();
  db.close();

  // Both maps below number this one list, so they agree: a.png and b.png become the entries `0`
  // and `1`, and `media` holds {"0":"a.png","1":"b.png"}.
  const files = Object.entries(media);
  return Buffer.from(
    zipSync({
      [collectionName]: collection,
      media: Buffer.from(JSON.stringify(Object.fromEntries(files.map(([name], number) => [number, name])))),
      ...Object.fromEntries(files.map(([, content], number) => [number, content])),
    }),
  );
}
