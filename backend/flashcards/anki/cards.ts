import { adoptHtml, clozeHtmlUtils, isEmptyHtml, stripHtml } from '@veltrana/rich-text/html.utils';
import type { AnkiSkipReason } from '@veltrana/shared/flashcards/ankiImport';
import type { FlashcardContent } from '@veltrana/shared/flashcards/content';

import type { AnkiNote, AnkiNotetype } from './collection';
import { removeUnsupported, writeGaps } from './fieldText';
import { ImportRefusal } from './package';
import { type Budget, fillTemplate } from './template';

/** A card as Anki shows it, with its author's HTML. */
export type ForeignCard = {
  type: 'standard' | 'clozeDeletion';
  front: string;
  back: string;
  /** By the number of its gap, where it has one for each. */
  deckNames: ReadonlyMap<number, string>;
};

export type Skip = { reason: AnkiSkipReason; notetypeName?: string };

/** The cards of a note, or why it can have none here. */
export function readCards(
  note: AnkiNote,
  removed: { audio: boolean; latex: boolean },
  budget: Budget,
): { cards: ForeignCard[]; skip?: Skip } {
  const { notetype } = note;
  const refuse = (reason: AnkiSkipReason, notetypeName?: string) => ({
    cards: [],
    skip: { reason, notetypeName },
  });
  const isPictureWithMasks = note.fields.some((field) => field.includes('image-occlusion:'));
  if (!notetype || isPictureWithMasks) {
    return refuse('unsupportedNotetype', notetype?.name);
  }
  const fields = note.fields.map((field) => removeUnsupported(field, removed));
  const isCloze = notetype.type === CLOZE_NOTETYPE;
  if (isCloze && fields.some((field) => writeGaps(field) === null)) return refuse('nestedCloze');

  const fill = (template: string, cardName: string, showGaps: (field: string) => string) => {
    const deckName = note.cards[0]?.deckName ?? '';
    const texts = { notetype, fields, tags: note.tags, deckName, cardName };
    return removeUnsupported(fillTemplate(template, texts, budget, showGaps), removed);
  };
  const fillBack = ({ afmt, name }: AnkiNotetype['tmpls'][number]) =>
    fill(afmt, name, () => '').replace(/<hr\s+id=["']?answer["']?\s*\/?>/i, '');

  if (isCloze) {
    const template = notetype.tmpls[0];
    if (!template) return refuse('unsupportedNotetype', notetype.name);
    const card: ForeignCard = {
      type: 'clozeDeletion',
      front: fill(template.qfmt, template.name, (field) => writeGaps(field) ?? ''),
      back: fillBack(template),
      deckNames: new Map(note.cards.map(({ deckName, ord }) => [ord + 1, deckName])),
    };
    return { cards: [card] };
  }
  const cards = note.cards.flatMap(({ deckName, ord }): ForeignCard[] => {
    const template = notetype.tmpls[ord];
    if (!template) return [];
    const card: ForeignCard = {
      type: 'standard',
      front: fill(template.qfmt, template.name, (field) => field),
      back: fillBack(template),
      deckNames: new Map([[0, deckName]]),
    };
    return [card];
  });
  return cards.length > 0 ? { cards } : refuse('emptyAfterSanitize');
}

const CLOZE_NOTETYPE = 1;

/** The pictures that a card shows, by their file names. */
export function findImages({ back, front }: ForeignCard) {
  const names = new Set<string>();
  const findImage = (source: string) => void names.add(fileNameOf(source));
  adopt(front, findImage);
  adopt(back, findImage);
  return names;
}

/** What stands on the card here, or why there can be none. */
export function toContent(
  { back, front, type }: ForeignCard,
  images: ReadonlyMap<string, string>,
): FlashcardContent | Skip {
  let hasLostImage = false;
  let hasImageInGap = false;
  const [shown, answer] = [front, back].map((side) =>
    adopt(side, (source, isInGap) => {
      hasImageInGap ||= isInGap;
      const address = images.get(fileNameOf(source));
      hasLostImage ||= address === undefined;
      return address;
    }),
  ) as [string, string];

  if (hasImageInGap) return { reason: 'imageInCloze' };
  const empty: Skip = { reason: hasLostImage ? 'emptyWithoutImages' : 'emptyAfterSanitize' };
  if (isEmptyHtml(shown)) return empty;
  if (type === 'standard') return isEmptyHtml(answer) ? empty : { type, question: shown, answer };
  if (!clozeHtmlUtils.getHasMinimuOneClozeDeletion(shown)) return { reason: 'emptyAfterSanitize' };
  return { type, clozeDeletion: shown, ...(!isEmptyHtml(answer) && { additionalInfo: answer }) };
}

function adopt(html: string, findImage: Parameters<typeof adoptHtml>[1]['findImage']) {
  if (html.length > MAX_TEXT_LENGTH) throw new ImportRefusal('importTooComplex');
  try {
    return adoptHtml(html, { findImage });
  } catch (error) {
    throw error instanceof RangeError ? new ImportRefusal('importTooComplex') : error;
  }
}

const MAX_TEXT_LENGTH = 400_000; // or no page could show it

function fileNameOf(source: string) {
  const name = source.slice(0, MAX_FILE_NAME_LENGTH); // some hold the whole picture
  try {
    return decodeURIComponent(name).normalize();
  } catch {
    return name.normalize(); // a name with a per cent sign
  }
}

const MAX_FILE_NAME_LENGTH = 1000;

const PREVIEW_LENGTH = 80;

/** By which somebody knows a note again. */
export function previewOf({ fields }: AnkiNote) {
  const text = fields.map((field) => stripHtml(field.slice(0, 2000), true).trim()).find(Boolean) ?? '';
  return text.length > PREVIEW_LENGTH ? `${text.slice(0, PREVIEW_LENGTH).trimEnd()} …` : text;
}
