import { QueryClientProvider } from '@tanstack/react-query';
import { gamesIn } from '@veltrana/shared/cases/games';

import { EmbeddedGame } from '@/components/games/EmbeddedGame';
import { queryClient } from '@/lib/api';

import { cases, readCase } from '../../backend/caisy/library';
import type { GalleryPage } from '../page';

const games = cases.flatMap(({ id }) => gamesIn(readCase(id, '/caisy')?.fullTextTasks));

/** A case's first game of a kind, or one like it that an editor has left unfinished. */
function exampleOf(kind: (typeof games)[number]['__typename'], changes = {}) {
  const game = games.find(({ __typename }) => __typename === kind);
  if (!game) throw new Error(`No game of the kind ${kind}`);
  const shown = { ...game, ...changes };
  return () => (
    <QueryClientProvider client={queryClient}>
      <div className="max-w-page-md">
        <EmbeddedGame game={shown} caseId="galerie" />
      </div>
    </QueryClientProvider>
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
    { title: 'Falsch angelegt', Example: exampleOf('DragNDropGame', { id: 'leer', game: null }) },
  ],
};

export default page;
