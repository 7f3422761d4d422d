import type { FlashcardContent } from '@veltrana/shared/flashcards/content';
import { expect, test } from 'vitest';

import { getFlashcardPlainPreview } from './plainPreview';

const question = (text: string): FlashcardContent => ({
  type: 'standard',
  question: text,
  answer: '<p>…</p>',
});

test.each<[string, FlashcardContent, string]>([
  [
    'a gap keeps its secret',
    {
      type: 'clozeDeletion',
      clozeDeletion: '<p>Der <span data-cloze-id="1">Ver<strong>trag</strong></span> ist nichtig</p>',
    },
    'Der … ist nichtig',
  ],
  ['paragraphs stay apart', question('<p>A</p><p>B<br>C</p>'), 'A B C'],
  ['a picture alone has no words', question('<p><img src="https://bild.example/1.png"></p>'), ''],
  [
    'plain texts are no markup',
    { type: 'problem', problem: ' Ist 1 <b auch  genug?', opinions: [] },
    'Ist 1 <b auch genug?',
  ],
])('%s', (_rule, content, preview) => expect(getFlashcardPlainPreview(content)).toBe(preview));
