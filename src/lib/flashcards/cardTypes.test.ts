import { type FlashcardContent, flashcardContentSchema } from '@veltrana/shared/flashcards/content';
import { expect, test } from 'vitest';

import { FLASHCARD_TYPE_TABLE, getFlashcardMainText } from './cardTypes';

test.each(Object.entries(FLASHCARD_TYPE_TABLE))(
  'a %s card begins empty, and is not saved so',
  (type, entry) => {
    const content: FlashcardContent = entry.emptyContent;
    expect(content.type).toBe(type);
    expect(flashcardContentSchema.safeParse(content).success).toBe(false);
    expect(Object.values(getFlashcardMainText(content))).toEqual(['']);
  },
);
