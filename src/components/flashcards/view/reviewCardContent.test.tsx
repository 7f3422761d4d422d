import { fireEvent, render, screen } from '@testing-library/react';
import type { FlashcardContent } from '@veltrana/shared/flashcards/content';
import { textsOn, WHOLE_CARDS } from '@veltrana/shared/flashcards/wholeCards.testing';
import { expect, test } from 'vitest';

import { FLASHCARD_TYPE_TABLE } from '@/lib/flashcards/cardTypes';

import { FlashcardRatingButton } from './FlashcardRatingBar';
import { FlashcardProgress } from './FlashcardView';
import { ReviewCardContent } from './reviewCardContent';

type CardProps = Partial<Parameters<typeof ReviewCardContent>[0]> & { content: FlashcardContent };

function Card(props: CardProps) {
  const { answer, question } = ReviewCardContent({ revealed: true, schemaStepIndex: -1, ...props });
  return (
    <>
      {question}
      {answer}
    </>
  );
}

test.each(Object.values(WHOLE_CARDS))('a review shows every text of a $type card', (content) => {
  render(<Card content={content} schemaStepIndex={9} />);
  let seen = document.body.textContent;
  for (const button of screen.queryAllByRole('button')) {
    fireEvent.click(button);
    seen += document.body.textContent;
  }
  for (const text of textsOn(content)) expect(seen).toContain(text);
});

const schema: FlashcardContent = {
  type: 'schema',
  title: 'Erwerb',
  steps: [
    { title: '<p>Einigung</p>', subSteps: [{ title: '<p>Antrag</p>' }, { title: '<p>Annahme</p>' }] },
    { title: '<p>Übergabe</p>' },
  ],
  legalConsequence: '<p>Eigentum</p>',
};

test.each([
  [-1, []],
  [1, ['Einigung', 'Antrag']],
  [3, ['Einigung', 'Antrag', 'Annahme', 'Übergabe']],
  [4, ['Einigung', 'Antrag', 'Annahme', 'Übergabe', 'Eigentum']],
])('at step %i a schema shows what was reached', (schemaStepIndex, texts) => {
  render(<Card content={schema} schemaStepIndex={schemaStepIndex} schemaAutoScroll={false} />);
  const shown = screen.queryAllByText(/^(Einigung|Antrag|Annahme|Übergabe|Eigentum)$/);
  expect(shown.map((element) => element.textContent)).toEqual(texts);
});

test('the gaps of a cloze text open with the answer', () => {
  const content: FlashcardContent = {
    type: 'clozeDeletion',
    clozeDeletion: '<p>Zug um <span data-cloze-id="3">Zug</span></p>',
    additionalInfo: '<p>§ 348 BGB</p>',
  };
  const { rerender } = render(<Card content={content} revealed={false} />);
  expect(screen.getByRole('img', { name: 'Lücke' }).dataset.clozeId).toBe('3');
  rerender(<Card content={content} />);
  expect(screen.queryByRole('img')).toBeNull();
  screen.getByRole('button', { name: 'Quellen und Hinweise' });
});

const coverStateOf = (words: string) =>
  screen.queryByText(words)?.closest<HTMLElement>('[data-state]')?.dataset.state;

const TYPES_WITH_COVERS = Object.values(FLASHCARD_TYPE_TABLE).filter(
  ({ hasSections }) => hasSections === true,
);

test.each(TYPES_WITH_COVERS)('words can be covered in every text of $label', ({ emptyContent, fields }) => {
  const names = Object.keys(fields);
  const texts = names.map((name) => [name, `<p><span data-flashcard-cover="">${name}</span></p>`]);
  render(<Card content={{ ...emptyContent, ...Object.fromEntries(texts) }} />);
  expect(names.filter((name) => coverStateOf(name) !== 'covered')).toEqual([]);
});

test('what was uncovered stays so until the text changes', () => {
  const card = (answer: string): FlashcardContent => ({
    type: 'standard',
    question: '<p>Besitz?</p>',
    answer,
  });
  const answer = '<p>Die <span data-flashcard-cover="">Sachherrschaft</span></p>';
  const { rerender } = render(<Card content={card(answer)} />);
  expect(coverStateOf('Sachherrschaft')).toBe('covered');
  fireEvent.click(screen.getByText('Sachherrschaft'));
  rerender(<Card content={card(answer)} />);
  expect(coverStateOf('Sachherrschaft')).toBe('revealed');

  rerender(<Card content={card('<p>Die tatsächliche Gewalt</p>')} />);
  screen.getByText('Die tatsächliche Gewalt');
});

test('an opinion offers arguments only when it has some', () => {
  const opinion = { content: '<p>Ja</p>', highlight: false };
  const opinions = [
    { ...opinion, title: 'h.M.' },
    { ...opinion, title: 'a.A.', conArguments: '<p>Der Wortlaut</p>' },
  ];
  render(<Card content={{ type: 'problem', problem: 'Strittig?', opinions }} />);
  fireEvent.click(screen.getByRole('button', { name: 'Argumente' }));
  screen.getByText('Contra');
  expect(screen.queryByText('Pro')).toBeNull();
});

test('a grade says what it means, and no key while it is off', () => {
  render(
    <>
      <FlashcardRatingButton rating="good" interval="4d" pending />
      <FlashcardRatingButton rating="again" disabled />
      <FlashcardProgress current={1} total={0} />
    </>,
  );
  expect(screen.getByRole('button', { name: 'Gut, wieder in 4d' }).getAttribute('aria-busy')).toBe('true');
  expect(screen.getByRole('button', { name: 'Nochmal' }).textContent).toBe('Nochmal');
  expect(screen.getByRole('progressbar', { name: 'Karte 1 von 0' }).getAttribute('aria-valuemax')).toBe('1');
});
