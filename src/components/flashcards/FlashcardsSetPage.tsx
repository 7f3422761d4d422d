import { Link, useParams } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { Skeleton } from '@veltrana/design-system/skeleton';
import { idSchema } from '@veltrana/shared/common.validation';
import { MAX_SET_DEPTH } from '@veltrana/shared/flashcards/records';
import { SearchX } from 'lucide-react';

import { LernplanBanner } from '@/components/content/goals/LernplanBanner';
import { useNavigateFrom } from '@/hooks/useNavigateFrom';
import { isMissing, retryOf } from '@/lib/api/loadable';
import { formatCardCountWithDirect } from '@/lib/flashcards/countLabels';
import {
  useFlashcardsSetOverviewItem,
  useFlashcardsSetStatistics,
  useFlashcardsSetTree,
} from '@/lib/flashcards/queries';
import { useSetDetailSetsListStore } from '@/stores/flashcards/flashcardsSet.store';

import { PageEmpty } from '../page/PageEmpty';
import { PageError } from '../page/PageError';
import { FlashcardsPage, FlashcardsPageHeader } from './FlashcardsPage';
import { FlashcardFigures } from './kit/FlashcardFigures';
import { getDialogProps } from './lists/getDialogProps';
import { FlashcardsSetDeleteDialog } from './lists/SelectionDialogs';
import { MoveFlashcardsSetDialog } from './sets/MoveFlashcardsSetDialog';
import { SetCards } from './sets/SetCards';
import { SetHeaderActions } from './sets/SetHeaderActions';
import { MY_SETS_CRUMB, setTrail } from './sets/setTrail';
import { Subsets } from './sets/Subsets';

/** Every set begins with its own filters and selection. */
export function FlashcardsSetPage() {
  const { setId } = useParams({ from: '/_authed/_onboarded/_free/flashcards/sets/$setId' });
  // An address that was cut off names no set.
  return idSchema.safeParse(setId).success ? <SetPage key={setId} setId={setId} /> : <SetNotFound />;
}

function SetPage({ setId }: { setId: string }) {
  const query = useFlashcardsSetOverviewItem(setId);
  const { data: set, isNotFound } = query;
  const figures = useFlashcardsSetStatistics(setId);
  const { byId } = useFlashcardsSetTree();
  const { name: listedName, path } = byId.get(setId) ?? {};
  const canNest = (path?.length ?? 0) < MAX_SET_DEPTH - 1;
  const deleting = useSetDetailSetsListStore(setId);
  const askToDelete = ({ id, name }: { id: string; name: string }) =>
    deleting.handleActionWithDialog('delete', id, name);
  const navigateFrom = useNavigateFrom();

  if (isNotFound) return <SetNotFound />;

  const name = set?.name ?? listedName; // the sidebar knows it first
  return (
    <FlashcardsPage title={name || 'Karteikarten-Set'}>
      <FlashcardsPageHeader
        trail={setTrail(name ?? '…', path ?? set?.ancestors)}
        title={name ?? <Skeleton className="h-8 w-64" />}
        description={set?.description}
        // Without a set yet, an empty line keeps its place.
        meta={set ? formatCardCountWithDirect(set.directCardsCount, set.totalCardsCount) : '\u00A0'}
        actions={
          set ? (
            <SetHeaderActions set={set} canNest={canNest} onDelete={() => askToDelete(set)} />
          ) : (
            <Skeleton className="h-10 w-72 max-w-full" />
          )
        }
      />
      {isMissing(query) ? (
        <PageError title="Das Set konnte nicht geladen werden" {...retryOf(query)} />
      ) : (
        <>
          <FlashcardFigures {...figures} />
          <LernplanBanner />
          <Subsets setId={setId} set={set} canNest={canNest} onDelete={askToDelete} />
          <SetCards setId={setId} name={name ?? '…'} />
        </>
      )}
      <FlashcardsSetDeleteDialog
        {...getDialogProps(deleting, 'delete')}
        redirectToOverviewPage={
          deleting.singleSelectedItem?.id === setId
            ? () =>
                navigateFrom(
                  { to: '/flashcards/sets/$setId', params: { setId } },
                  { to: '/flashcards/my-sets' },
                )
            : undefined
        }
      />
      <MoveFlashcardsSetDialog />
    </FlashcardsPage>
  );
}

function SetNotFound() {
  return (
    <FlashcardsPage title="Set nicht gefunden">
      <FlashcardsPageHeader
        trail={[MY_SETS_CRUMB, { key: 'current', label: 'Nicht gefunden' }]}
        title="Set nicht gefunden"
      />
      <PageEmpty
        icon={<SearchX />}
        title="Set nicht gefunden"
        actions={
          <Button asChild variant="secondary">
            <Link to="/flashcards/my-sets">Zu meinen Sets</Link>
          </Button>
        }
      >
        Dieses Set gibt es nicht oder nicht mehr. Vielleicht wurde es gelöscht oder der Link ist falsch.
      </PageEmpty>
    </FlashcardsPage>
  );
}
