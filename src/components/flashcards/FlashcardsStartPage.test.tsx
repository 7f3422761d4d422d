import { screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { showScreen } from '@/components/page/showScreen.testing';
import { queryClient } from '@/lib/api';
import { stubBackend } from '@/lib/api/stubBackend.testing';
import { flashcardQueries } from '@/lib/flashcards/queries';

import { FlashcardsStartPage } from './FlashcardsStartPage';

beforeEach(() => void vi.spyOn(console, 'error').mockReturnValue()); // where reports go without monitoring
afterEach(() => {
  queryClient.clear();
  vi.unstubAllGlobals();
});

const figures = (dueCards: number) => ({ dueCards, repetitionsTotal: 9, totalCards: 5, unlearnedCards: 0 });
const failure = new Error('No answer');

test.each([
  ['one card waits', true, figures(1), 'Heute ist 1 Karte zu lernen: fällige und neue.'],
  ['several wait', true, figures(2), 'Heute sind 2 Karten zu lernen: fällige und neue.'],
  ['none waits', true, figures(0), 'Für heute hast du alle Karten gelernt.'],
  ['nobody knows of own cards, but they count', failure, figures(2), /^Heute sind 2 Karten/],
  ['there are none', false, { ...figures(0), totalCards: 0 }, /^Erstelle deine ersten Karten/],
  ['nobody knows how many wait', true, failure, null],
])('says what there is to learn: %s', async (_case, hasCards, statistics, words) => {
  stubBackend({
    'flashcards.getHasUserCreatedAnyFlashcards': hasCards,
    'flashcards.getStatistics': statistics,
    'flashcards.sets.getAllForOverview': { sets: [], nextCursor: null },
  });
  await queryClient.prefetchQuery({ ...flashcardQueries.hasUserCreatedAny(), retry: false });
  await queryClient.prefetchQuery({ ...flashcardQueries.statistics(), retry: false });

  showScreen(FlashcardsStartPage);
  await screen.findByRole('heading', { name: 'Start' });
  if (words) await screen.findByText(words);
  else {
    expect(await screen.findAllByText('–')).toHaveLength(3);
    expect(screen.queryByText(/Karten gelernt|zu lernen:/)).toBeNull();
  }
});

test.each([
  ['has some, and hears nothing else', [{ id: 'bgb', name: 'BGB Allgemeiner Teil', cardCount: 3 }], 0],
  ['hears that there are none', [], 1],
])('whoever comes for the first time %s', async (_case, sets, count) => {
  stubBackend({
    'erstiPackage.getFlashcardSets': sets,
    'flashcards.getStatistics': figures(0),
    'flashcards.sets.getAllForOverview': { sets: [], nextCursor: null },
    'users.getUserDetails': { hasSeenFlashcardsExplanation: false },
  });
  showScreen(FlashcardsStartPage);
  await screen.findByText('Willkommen bei den Karteikarten');
  await vi.waitFor(() =>
    expect(screen.queryAllByText(/^Vorgefertigte Karten/, { ignore: '.invisible' })).toHaveLength(count),
  );
});
