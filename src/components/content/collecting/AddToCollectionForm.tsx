/*
 * Lets the reader choose the collections that link to a case or article, and saves the whole
 * choice at once. The form waits for two things together, the folder tree and the folders that
 * hold a link already, and mounts the choice only when both are there. The linked folders are a
 * snapshot, taken once the server's answer is fresh and complete and no save is under way. The
 * choice starts from that snapshot and is compared with it to tell whether there is anything to
 * save.
 */
import { useIsMutating } from '@tanstack/react-query';
import { Button } from '@veltrana/design-system/button';
import { Combobox, ComboboxTrigger } from '@veltrana/design-system/combobox';
import { DialogBody, DialogOutro } from '@veltrana/design-system/dialog';
import { Field, FieldDescription, FieldLabel } from '@veltrana/design-system/field';
import type { FileTreeNode } from '@veltrana/shared/personal-space/records';
import { useId, useMemo, useState } from 'react';

import { Loaded } from '@/components/page/Loaded';
import { PageError } from '@/components/page/PageError';
import { api } from '@/lib/api';
import { allOf, type Loadable } from '@/lib/api/loadable';
import { buildFolderOptions } from '@/lib/personal-space/folderOptions';
import { useAddContentPieceToCollectionsMutation } from '@/lib/personal-space/mutations';
import { useCollectionItems, useFileTree } from '@/lib/personal-space/queries';

import { LoadingCollections } from './LoadingCollections';

/**
 * The id finds the existing links; the title and the type are needed only for saving.
 */
export type CollectablePiece = { id: string; title: string; type: 'article' | 'case' };

type AddToCollectionFormProps = { piece: CollectablePiece; onClose: () => void };

export function AddToCollectionForm({ onClose, piece }: AddToCollectionFormProps) {
  // Both are joined into one query below. The choice copies the linked ids into its state when it
  // mounts, so it must not mount before they are known.
  const tree = useFileTree();
  const linked = useLinkedFolders(piece.id);
  return (
    <Loaded
      query={allOf(tree, linked)}
      loading={<LoadingCollections />}
      failure={(retry) => (
        <>
          <DialogBody>
            <PageError title="Die Collections konnten nicht geladen werden" {...retry} />
          </DialogBody>
          <DialogOutro />
        </>
      )}
    >
      {([folders, linkedIds]) => (
        <FolderChoice folders={folders} linkedIds={linkedIds} piece={piece} onClose={onClose} />
      )}
    </Loaded>
  );
}

/** The folders that hold a link now. What was known before may have changed elsewhere, and saving would undo that. */
function useLinkedFolders(contentPieceLinkId: string): Loadable<string[]> {
  // Asks for the links to this piece wherever they lie, and for all pages of them: a link missing
  // here would look unchosen, and saving would remove it. Fetching on every mount keeps a cached
  // answer from passing as current.
  const { error, hasLoadedAllItems, isError, isFetchedAfterMount, isFetching, items, refetch } =
    useCollectionItems({
      filter: { contentPieceLinkId },
      pageSize: 100,
      sortBy: 'name',
      fetchAll: 'auto',
      refetchOnMount: 'always',
    });
  // Undefined until the first answer that can be relied on; set once and then left alone while the
  // form is mounted.
  const [folderIds, setFolderIds] = useState<string[]>();
  // Counts running saves by their mutation key, so it also notices one that was started from a
  // dialog closed since.
  const isSaving =
    useIsMutating({ mutationKey: api.collections.addContentPieceToCollections.mutationKey() }) > 0;
  // Cached, partial, failed or still loading items do not count, nor does an answer given while a
  // save may yet change it.
  const isUpToDate = isFetchedAfterMount && hasLoadedAllItems && !isFetching && !isError && !isSaving;
  // Sets state while rendering, which React allows for a component's own state as long as it stops
  // by itself. It does, because an empty array is truthy too. Items without a parent are dropped
  // and repeated ones merged: parents a, a and null become just a.
  if (isUpToDate && !folderIds) setFolderIds([...new Set(items.flatMap(({ parentId }) => parentId ?? []))]);

  // Pending follows the snapshot and not the query, so a later refetch neither brings back the
  // loading state nor changes the choice.
  return { data: folderIds, error, isError, isFetching, isPending: !folderIds, refetch };
}

type FolderChoiceProps = AddToCollectionFormProps & {
  folders: readonly FileTreeNode[];
  linkedIds: readonly string[];
};

function FolderChoice({ folders, linkedIds, onClose, piece }: FolderChoiceProps) {
  // Only the first value counts; later changes of linkedIds would not reach this state.
  const [chosen, setChosen] = useState(linkedIds);
  // The dialog closes on success only, so a failed save leaves the choice in place.
  const { isPending, mutate } = useAddContentPieceToCollectionsMutation({ onSuccess: onClose });
  const options = useMemo(() => buildFolderOptions(folders), [folders]);
  // Order doesn't matter: with a and b linked, choosing b and a is unchanged, while a and c has
  // the same length but fails on c. This needs ids without duplicates, which the snapshot ensures.
  const isUnchanged = chosen.length === linkedIds.length && chosen.every((id) => linkedIds.includes(id));
  const fieldId = useId();

  function save() {
    // Sends the complete choice and not the difference, so a folder left out loses its link.
    mutate({
      collectionIds: [...chosen],
      contentPieceId: piece.id,
      contentPieceTitle: piece.title,
      contentPieceType: piece.type,
    });
  }

  return (
    <>
      <DialogBody>
        <Field>
          <FieldLabel htmlFor={fieldId}>Collections</FieldLabel>
          <Combobox
            multiple
            searchable
            label="Collections"
            phone="fullscreen"
            searchPlaceholder="Collections durchsuchen"
            emptyText="Keine Collection gefunden."
            options={options}
            value={chosen}
            onValueChange={setChosen}
          >
            <ComboboxTrigger id={fieldId} placeholder="Collections wählen" />
          </Combobox>
          <FieldDescription>
            {options.length === 0
              ? 'Du hast noch keine Collection. Leg eine unter Collections an.'
              : 'Abgewählte Collections verlieren die Verknüpfung.'}
          </FieldDescription>
        </Field>
      </DialogBody>
      <DialogOutro>
        <Button type="button" disabled={isUnchanged} loading={isPending} onClick={save}>
          Speichern
        </Button>
      </DialogOutro>
    </>
  );
}
