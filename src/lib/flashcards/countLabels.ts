import { pluralize } from '@veltrana/utils/pluralize';

type FlashcardEntity = 'flashcard' | 'flashcardsSet';

const NOUNS: Record<FlashcardEntity, [singular: string, plural: string]> = {
  flashcard: ['Karteikarte', 'Karteikarten'],
  flashcardsSet: ['Karteikarten-Set', 'Karteikarten-Sets'],
};

export function getFlashcardEntityNoun(type: FlashcardEntity, isPlural = false) {
  return NOUNS[type][isPlural ? 1 : 0];
}

/** "1 Karteikarte", "12 Karteikarten". */
export function getFlashcardCountLabel({ count, type }: { count: number; type: FlashcardEntity }) {
  return pluralize(count, ...NOUNS[type]);
}

export const formatSetCount = (count: number) => pluralize(count, 'Set', 'Sets');
export const formatCardCount = (count: number) => pluralize(count, 'Karte', 'Karten');

/** "12 Karten, davon 5 direkt" for a set whose subsets hold the others. */
export function formatCardCountWithDirect(direct: number, total: number) {
  return total > direct ? `${formatCardCount(total)}, davon ${direct} direkt` : formatCardCount(total);
}
