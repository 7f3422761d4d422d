/*
 * Shows the case games with real content and the evaluation of a written opinion. Games are
 * collected once from the case library, and each section picks the first of its kind. The
 * evaluation is computed on the spot by the backend's own assessment function, so the view gets
 * its feedback without a request.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { gamesIn } from '@veltrana/shared/cases/games';
import { GUTACHTENSTIL_STEPS } from '@veltrana/shared/cases/gutachtenstil';
import { useState } from 'react';

import { EmbeddedGame } from '@/components/games/EmbeddedGame';
import { GutachtenstilEvaluationView } from '@/components/games/gutachtenstil/GutachtenstilEvaluationView';
import { queryClient } from '@/lib/api';
import type { SectionFilter } from '@/lib/cases/gutachtenstilGame';

import { cases, readCase } from '../../backend/caisy/library';
import { assessOpinion } from '../../backend/cases/assessOpinion';
import type { GalleryPage } from '../page';

/**
 * One flat list over all cases, in library order, which decides what counts as the first game of a
 * kind.
 */
const games = cases.flatMap(({ id }) => gamesIn(readCase(id, '/caisy')?.fullTextTasks));

/** A case's first game of a kind, or one like it that an editor has left unfinished. */
function exampleOf(kind: (typeof games)[number]['__typename'], changes = {}) {
  // Runs while page is being built, so a kind that no case contains stops this module from loading
  // instead of leaving an empty section.
  const game = games.find(({ __typename }) => __typename === kind);
  if (!game) throw new Error(`No game of the kind ${kind}`);
  // The changes go into a copy, so the entry in games stays whole. The last section relies on
  // this: it sets game to null on the same DragNDropGame that "Ordnen" shows intact.
  const shown = { ...game, ...changes };
  return () => (
    <QueryClientProvider client={queryClient}>
      <div className="max-w-page-md">
        <EmbeddedGame game={shown} caseId="galerie" />
      </div>
    </QueryClientProvider>
  );
}

/**
 * Three sentences: the requirement, the facts applied to it, and the result. "Ja, hat er." is the
 * contrast, with none of this structure.
 */
const ANSWER =
  'K müsste mit Handlungswillen gehandelt haben. Hier hob K bewusst die Hand, weil er seinen Freund grüßen wollte. Somit handelte er mit Handlungswillen.';

/** An expert opinion, judged. */
function Evaluation({ answer }: { answer: string }) {
  const [filter, setFilter] = useState<SectionFilter>('alle');
  const [segmentId, setSegmentId] = useState<string | null>(null);
  // The initializer runs once per mount, so choosing a filter or segment neither repeats the
  // assessment nor changes the dates. A later change of answer wouldn't be picked up either.
  const [evaluation] = useState(() => {
    // The answer also serves as task, facts and solution, so no separate exercise is needed.
    const texts = { title: 'Handlungswille', task: answer, facts: answer, solution: answer };
    const feedback = assessOpinion(answer, {
      ...texts,
      id: 'galerie',
      expectedSteps: [...GUTACHTENSTIL_STEPS],
      version: '1',
    });
    const now = new Date();
    const run = { attemptCount: 1, durationMs: 0, createdAt: now, updatedAt: now, exerciseVersion: '1' };
    return { ...run, id: 'galerie', status: 'completed', answer, feedback } as const;
  });
  return (
    <div className="max-w-page-sm">
      <GutachtenstilEvaluationView
        evaluation={evaluation}
        activeSegmentId={segmentId}
        filter={filter}
        onFilterChange={setFilter}
        onSegmentSelect={setSegmentId}
        ratings={[{ target: 'rating', targetId: null, rating: 'good', comment: '' }]}
        onRate={() => {}}
      />
    </div>
  );
}

const page: GalleryPage = {
  title: 'Spiele',
  sections: [
    { title: 'Auswählen', Example: exampleOf('CardSelectionGame') },
    { title: 'Ordnen', Example: exampleOf('DragNDropGame') },
    {
      title: 'Einsortieren',
      note: 'Auf dem Telefon öffnet jede Karte ein Menü mit den Plätzen.',
      Example: exampleOf('DragNDropGameV2'),
    },
    { title: 'Lücken füllen', Example: exampleOf('FillInGapsGame') },
    { title: 'Gutachten ausgewertet', Example: () => <Evaluation answer={ANSWER} /> },
    { title: 'Nicht bewertbar', Example: () => <Evaluation answer="Ja, hat er." /> },
    { title: 'Falsch angelegt', Example: exampleOf('DragNDropGame', { id: 'leer', game: null }) },
  ],
};

export default page;
