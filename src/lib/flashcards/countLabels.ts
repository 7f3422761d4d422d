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
  return `${count} ${getFlashcardEntityNoun(type, count !== 1)}`;
}
