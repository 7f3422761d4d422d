/*
 * Runs an import from the archive to the report: it reads the notes, stores the pictures that
 * their cards name, makes the contents and only then writes sets and cards in one database
 * transaction. Pictures lie outside that transaction, so their keys are collected and removed
 * again when a later step throws. Filling templates and checking gaps draw on one budget of
 * characters. Notes and pictures that cannot be taken over go into the report, while an
 * ImportRefusal ends the import as a whole.
 */
import type {
  AnkiImportReport,
  AnkiSkippedImageReason,
  AnkiSkippedNote,
} from '@veltrana/shared/flashcards/ankiImport';
import type { FlashcardContent } from '@veltrana/shared/flashcards/content';
import { MAX_SET_DEPTH } from '@veltrana/shared/flashcards/records';
import { compareGerman } from '@veltrana/utils/germanOrder';

import type { Backend } from '../../area';
import type { Database } from '../../database';
import { beginsLike } from '../../uploads/storage';
import { flashcardImageUploader } from '../cardImages';
import { createCards } from '../cardWrites';
import { gapsOf } from '../clozeTexts';
import { addToSets } from '../setMembers';
import { readLivingSets } from '../sets';
import { createSet } from '../setWrites';
import { findImages, type ForeignCard, previewOf, readCards, type Skip, toContent } from './cards';
import { MAX_CARDS, readNotes } from './collection';
import { type AnkiPackage, ImportRefusal, openPackage } from './package';
import type { Budget } from './template';

const ROOT_SET = 'Anki-Import';
const MAX_IMAGES = 500;
const MAX_IMAGE_NAMES = 5000; // with those that are missing
const MAX_SETS = 500;
const MAX_CHARACTERS = 100_000_000;

/** Turns a package's notes into cards and its decks into sets: all that can be, or nothing. */
export async function importPackage({ db, storage }: Backend, userId: string, archive: Buffer) {
  // Opening and reading stay outside the try: no picture has been kept yet, so a refusal here has
  // nothing to take back.
  const { collection, media } = openPackage(archive);
  const removedContent = { audio: false, latex: false };
  const budget = { characters: MAX_CHARACTERS };
  const notes = readNotes(collection).map((note) => ({
    note,
    ...readCards(note, removedContent, budget),
  }));

  const keptImages: string[] = [];
  try {
    const names = new Set(notes.flatMap(({ cards }) => cards.flatMap((card) => [...findImages(card)])));
    // Pictures come first: whether a card has anything to show can depend on them.
    const images = takeImages(media, names, (name, type, content) => {
      const key = storage.keep({ userId, purpose: 'flashcardImageUploader', name, type }, content);
      // Noted at once, so that the catch below can remove the picture if a later step fails.
      keptImages.push(key);
      return storage.lastingAddress('', key); // cards are stored without an origin
    });

    const skippedNotes: AnkiSkippedNote[] = [];
    const cards = notes.flatMap(({ cards: foreign, note, skip }) => {
      const results = foreign.map((card) => ({ card, content: toContent(card, images.addresses) }));
      // Of a note with several cards, those that can be are taken over.
      const reason = skip ?? results.map(({ content }) => content).find(isSkip);
      // One entry for each note, with its first reason, even if other cards of it come in; the
      // counts are of notes, not of cards.
      if (reason) {
        const deckName = note.cards[0]?.deckName ?? '';
        skippedNotes.push({ ...reason, noteId: note.id, deckName, preview: previewOf(note) });
      }
      return results.flatMap(({ card, content }) => (isSkip(content) ? [] : { card, content }));
    });
    refuseTooManyGaps(cards, budget);
    // The transaction runs synchronously and rolls back the sets and cards if writeCards throws,
    // so nothing in there may wait for a promise.
    return {
      ...db.transaction(() => writeCards(db, userId, cards))(),
      removedContent,
      skipped: countReasons(skippedNotes),
      skippedNotes,
      skippedImages: images.skipped,
    } satisfies AnkiImportReport;
  } catch (error) {
    await Promise.all(keptImages.map((key) => storage.remove(key)));
    throw error;
  }
}

/** Each gap has a card of its own, with the whole text around it. */
function refuseTooManyGaps(cards: readonly { content: FlashcardContent }[], budget: Budget) {
  let count = 0;
  for (const { content } of cards) {
    const text = content.type === 'clozeDeletion' ? content.clozeDeletion : '';
    const gaps = text ? gapsOf(text).length : 1;
    count += gaps;
    // Every gap's card is charged the whole text: 20 gaps in 1000 characters cost 20,000. A
    // standard card has an empty text here and costs nothing.
    budget.characters -= gaps * text.length;
  }
  if (count > MAX_CARDS) throw new ImportRefusal('tooManyCards');
  if (budget.characters < 0) throw new ImportRefusal('importTooComplex');
}

const isSkip = (result: FlashcardContent | Skip): result is Skip => 'reason' in result;

function countReasons(notes: readonly AnkiSkippedNote[]) {
  const counts = new Map<string, AnkiImportReport['skipped'][number]>();
  for (const { notetypeName, reason } of notes) {
    // With the notetype's name in the key, unsupported notetypes are counted one by one; where the
    // name is missing, the reason alone decides.
    const key = `${reason} ${notetypeName ?? ''}`;
    const entry = counts.get(key) ?? { reason, notetypeName, count: 0 };
    counts.set(key, { ...entry, count: entry.count + 1 });
  }
  return [...counts.values()];
}

/** Keeps the named pictures that a card may have, and answers their addresses. */
function takeImages(
  media: AnkiPackage['media'],
  names: ReadonlySet<string>,
  keep: (name: string, type: string, content: Buffer) => string,
) {
  // Both limits are checked before any picture is unpacked: 400 present pictures and 3000 missing
  // names pass, 501 present ones do not.
  const present = [...names].filter((name) => media.has(name)).length;
  if (present > MAX_IMAGES || names.size > MAX_IMAGE_NAMES) {
    throw new ImportRefusal('tooManyImages');
  }
  const addresses = new Map<string, string>();
  const skipped: AnkiImportReport['skippedImages'] = [];
  let bytes = 0;
  for (const filename of names) {
    const reason = takeImage(filename);
    if (reason) skipped.push({ filename, reason });
  }
  return { addresses, skipped };

  function takeImage(name: string): AnkiSkippedImageReason | undefined {
    const read = media.get(name);
    if (!read) return 'missingInPackage';
    try {
      const content = read(MAX_IMAGE_BYTES);
      // A picture over the limit comes back without content and is charged the full limit, so that
      // many such names also use up the total.
      bytes += content?.length ?? MAX_IMAGE_BYTES;
      if (bytes > MAX_IMAGES_BYTES) throw new ImportRefusal('importTooComplex');
      if (!content) return 'tooLarge';
      const type = IMAGE_TYPES.find((accepted) => beginsLike(content, accepted));
      if (!type) return 'unsupportedType';
      addresses.set(name, keep(name, type, content));
    } catch (error) {
      // A refusal ends the whole import; any other failure costs only this picture.
      if (error instanceof ImportRefusal) throw error;
      return 'uploadFailed';
    }
  }
}

const IMAGE_TYPES = Object.keys(flashcardImageUploader.accepts);
/**
 * The limit of the most generous type, since the type is only known once the content has been
 * read.
 */
const MAX_IMAGE_BYTES = Math.max(...Object.values(flashcardImageUploader.accepts));
const MAX_IMAGES_BYTES = 256 * 1024 * 1024; // many names can stand for one picture that unpacks again and again

function writeCards(
  db: Database,
  userId: string,
  cards: readonly { card: ForeignCard; content: FlashcardContent }[],
) {
  const sets = createSetFinder(
    db,
    userId,
    cards.flatMap(({ card }) => [...card.deckNames.values()]),
  );
  let importedStandardCount = 0;
  let importedClozeCount = 0;

  for (const { card, content } of cards) {
    const ids = createCards(db, userId, {
      content,
      contentPieceId: null,
      contentPieceType: null,
      createdBy: { type: 'import', source: 'anki' },
      creationLocation: { type: 'flashcards' },
      setIds: [],
    });
    // Ids and gaps are matched by position, and a standard card goes by number 0. A gap for which
    // the package has no card falls back to the first deck: with gaps 1 and 3 and a deck for 1
    // alone, both go there.
    const gaps = content.type === 'clozeDeletion' ? gapsOf(content.clozeDeletion) : [0];
    for (const [index, id] of ids.entries()) {
      const [firstDeck = ''] = card.deckNames.values();
      const set = sets.ofDeck(card.deckNames.get(gaps[index]!) ?? firstDeck);
      addToSets(db, [id], [set.id]);
      set.cardCount++;
    }
    if (content.type === 'clozeDeletion') importedClozeCount += ids.length;
    else importedStandardCount++;
  }
  return { ...sets.result(), importedClozeCount, importedStandardCount };
}

type ImportedSet = AnkiImportReport['sets'][number];

/** Lays the decks as sets into one, and uses those that an earlier import has left there. */
function createSetFinder(db: Database, userId: string, deckNames: readonly string[]) {
  const existing = readLivingSets(db, userId);
  const found = new Map<string, ImportedSet>();
  let createdSetsCount = 0;

  function findSet(path: readonly string[]): ImportedSet {
    // JSON keeps the parts of a path apart whatever characters the names contain.
    const key = JSON.stringify(path);
    const known = found.get(key);
    if (known) return known;
    if (found.size === MAX_SETS) throw new ImportRefusal('importTooComplex');

    const name = path.at(-1)!;
    // The parent is looked up or made first, since its id is needed here; so it also stands before
    // its children in the report.
    const parentId = path.length > 1 ? findSet(path.slice(0, -1)).id : null;
    let id = existing.find((set) => set.name === name && set.parentId === parentId)?.id;
    if (id === undefined) {
      ({ id } = createSet(db, userId, { name, parentSetId: parentId }));
      createdSetsCount++;
    }
    const set = { id, name, parentId, cardCount: 0 };
    found.set(key, set);
    return set;
  }

  function ofDeck(deckName: string) {
    // 'Zivilrecht::Kauf' gives Anki-Import, Zivilrecht, Kauf; an empty name gives Anki-Import
    // alone.
    const names = deckName
      .split('::')
      .map((name) => name.trim())
      .filter(Boolean);
    // What lies deeper than sets can joins the deepest of them.
    return findSet([ROOT_SET, ...names].slice(0, MAX_SET_DEPTH));
  }

  // Makes the sets in German order before the first card is written; later calls find them in the
  // map.
  for (const deckName of new Set(deckNames.toSorted(compareGerman))) ofDeck(deckName);
  return { ofDeck, result: () => ({ createdSetsCount, sets: [...found.values()] }) };
}
