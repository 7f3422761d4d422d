import { Button } from '@veltrana/design-system/button';
import { SectionHeading } from '@veltrana/design-system/SectionHeading';
import { Tooltip, TooltipContent, TooltipTrigger } from '@veltrana/design-system/tooltip';
import { type FlashcardsSetOverviewItem, MAX_SET_DEPTH } from '@veltrana/shared/flashcards/records';
import { FolderPlus, Layers } from 'lucide-react';

import { PageError } from '@/components/page/PageError';
import { isMissing, retryOf } from '@/lib/api/loadable';
import { useFlashcardsSetTree, useGetFlashcardsSetsByIdsForOverview } from '@/lib/flashcards/queries';
import { getIds } from '@/lib/flashcards/selection';

import { FlashcardsEmpty } from '../lists/FlashcardsEmpty';
import { FlashcardsSetsTable } from '../lists/FlashcardsSetsTable';
import { FlashcardsSetRowActionsMenu } from '../lists/RowActionsMenu';
import { useSetActions } from './useSetActions';

type SubsetsProps = {
  setId: string;
  /** Absent while it loads. */
  set: FlashcardsSetOverviewItem | undefined;
  /** Whether others fit into it. */
  canNest: boolean;
  onDelete: (subset: FlashcardsSetOverviewItem) => void;
};

const TOO_DEEP = `Du kannst Unter-Sets nur bis zu einer maximalen Tiefe von ${MAX_SET_DEPTH} erstellen.`;

/** The sets that lie in a set. */
export function Subsets({ setId, set, canNest, onDelete }: SubsetsProps) {
  const tree = useFlashcardsSetTree();
  const ids = getIds(tree.byId.get(setId)?.children ?? []);
  const { sets, ...query } = useGetFlashcardsSetsByIdsForOverview({ ids });
  const { editSet, moveSet } = useSetActions();
  const failed = [tree, query].find(isMissing);

  return (
    <section aria-labelledby="subsets">
      <SectionHeading
        id="subsets"
        title="Untersets"
        actions={<CreateSubsetButton set={set} canNest={canNest} />}
      />
      {failed ? (
        <PageError title="Die Untersets konnten nicht geladen werden" {...retryOf(failed)} />
      ) : (
        <FlashcardsSetsTable
          items={sets}
          label="Untersets"
          loading={tree.isPending || query.isLoading}
          loadingRows={tree.isPending ? undefined : ids.length}
          menu={(subset) => (
            <FlashcardsSetRowActionsMenu
              onEdit={() => editSet(subset)}
              onMove={() => moveSet(subset)}
              onDelete={() => onDelete(subset)}
            />
          )}
          empty={
            <FlashcardsEmpty
              icon={<Layers aria-hidden />}
              title="Keine Untersets"
              description={canNest ? 'Teile das Set in Untersets, um Themen getrennt zu lernen.' : TOO_DEEP}
            />
          }
        />
      )}
    </section>
  );
}

function CreateSubsetButton({ set, canNest }: Pick<SubsetsProps, 'canNest' | 'set'>) {
  const { createSubset } = useSetActions();
  const button = (
    <Button
      type="button"
      variant="secondary"
      size="sm"
      disabled={!canNest || !set}
      className={canNest ? undefined : 'pointer-events-none'} // a press on it goes to the frame that says why
      onClick={() => set && createSubset(set)}
    >
      <FolderPlus aria-hidden />
      Unterset erstellen
    </Button>
  );
  if (canNest) return button;

  return (
    <Tooltip opensOnPress>
      <TooltipTrigger asChild>
        {/* Disabled buttons take no focus, and tell nobody why. */}
        <span tabIndex={0} className="outline-ring rounded-full outline-offset-2 focus-visible:outline-2">
          {button}
        </span>
      </TooltipTrigger>
      <TooltipContent>{TOO_DEEP}</TooltipContent>
    </Tooltip>
  );
}
