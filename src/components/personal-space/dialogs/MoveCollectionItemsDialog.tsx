/*
 * Moves one or several items into a collection picked from a searchable tree. The store holds the
 * request, and the dialog mounts a form for it that keeps the chosen target. The form takes the
 * moved items out of the tree, puts the top level in front of it, and lets the button work only
 * for a target that exists and differs from the start. After a successful move the caller's
 * callback runs, and the dialog closes if it still shows the same request.
 */
import { Button } from '@veltrana/design-system/button';
import { Dialog, DialogBody, DialogContent, DialogIntro, DialogOutro } from '@veltrana/design-system/dialog';
import { FilterSearch } from '@veltrana/design-system/filter-bar';
import {
  SidebarTree,
  type SidebarTreeNode,
  useSidebarTreeExpansion,
} from '@veltrana/design-system/sidebar-tree';
import { House } from 'lucide-react';
import { type ReactNode, useCallback, useDeferredValue, useMemo, useState } from 'react';

import { Loaded } from '@/components/page/Loaded';
import { PageLoading } from '@/components/page/PageLoading';
import { useLastDefined } from '@/hooks/useLastDefined';
import { getCollectionItemKindNoun } from '@/lib/personal-space/collectionItemKinds';
import { ROOT_FOLDER_OPTION_ID } from '@/lib/personal-space/folderOptions';
import { isInTree, searchTree, toTreeNodes, withoutFolders } from '@/lib/personal-space/folderTree';
import { useMoveCollectionItemsMutation } from '@/lib/personal-space/mutations';
import { useFileTree } from '@/lib/personal-space/queries';
import {
  type MoveRequest,
  useMoveCollectionItemsDialogStore,
} from '@/stores/personal-space/moveDialog.store';

import { renderFolderIcon } from '../sidebar/PersonalSpaceCollectionTree';

/** Opened through its store. */
export function MoveCollectionItemsDialog() {
  const { closeDialog, dialogState } = useMoveCollectionItemsDialogStore();
  const openState = dialogState.state === 'closed' ? undefined : dialogState;
  const shown = useLastDefined(openState); // while it fades

  // The request as JSON is the key of the form, so a different request starts with a fresh target.
  // Functions are left out of JSON, so requests that differ only in onSuccess count as the same.
  return (
    <Dialog open={openState !== undefined} onOpenChange={(isOpen) => !isOpen && closeDialog()}>
      <DialogContent>{shown && <MoveForm key={JSON.stringify(shown)} request={shown} />}</DialogContent>
    </Dialog>
  );
}

function MoveForm({ request }: { request: MoveRequest }) {
  const items = request.mode === 'single' ? [request.item] : request.items;
  // A single item starts at its parent, and one at the top level, whose parent is null, at the
  // root option. Several items may come from different places, so nothing is chosen for them at
  // first.
  const startId = request.mode === 'single' ? (request.item.parentId ?? ROOT_FOLDER_OPTION_ID) : undefined;
  const [targetId, setTargetId] = useState(startId);
  const { closeDialog } = useMoveCollectionItemsDialogStore();
  const { isPending, mutate } = useMoveCollectionItemsMutation({
    onSuccess() {
      // Called before the check below, so it also runs when the dialog has been closed or reused
      // in the meantime.
      request.onSuccess?.();
      // Somebody may have closed it meanwhile, and opened it for something else.
      if (useMoveCollectionItemsDialogStore.getState().dialogState === request) closeDialog();
    },
  });
  const tree = useFileTree();
  // Another device may have thrown it away since it was chosen.
  const isTargetThere = targetId === ROOT_FOLDER_OPTION_ID || isInTree(tree.data ?? [], targetId ?? '');

  function move() {
    if (!targetId) return;
    // The root option exists only in this form; the mutation expects null for the top level.
    // Choosing "Hauptcollection" therefore sends null, and any folder sends its own id.
    mutate({
      items: items.map(({ id, itemType }) => ({ id, itemType })),
      targetParentId: targetId === ROOT_FOLDER_OPTION_ID ? null : targetId,
    });
  }

  // For an item in folder "a" the button stays disabled while "a" is chosen and works for "b". For
  // several items, start and target are both undefined at first, so it is disabled until something
  // is chosen. The moved ids are taken out of the tree, so a folder is not offered as its own
  // target.
  return (
    <>
      {request.mode === 'single' ? (
        <DialogIntro title={`${getCollectionItemKindNoun(request.item.itemType)} verschieben`}>
          Wähle die Collection, in die „{request.item.name}“ soll.
        </DialogIntro>
      ) : (
        <DialogIntro title={`${items.length} Elemente verschieben`}>
          Wähle die Collection, in die die ausgewählten Elemente sollen.
        </DialogIntro>
      )}
      <DialogBody className="flex flex-col gap-3">
        <Loaded
          query={tree}
          loading={<PageLoading height="h-10" label="Collections laden" />}
          failure="Die Collections konnten nicht geladen werden"
        >
          {(folders) => (
            <TargetTree
              folders={withoutFolders(folders, new Set(items.map(({ id }) => id)))}
              targetId={targetId}
              startId={startId}
              onChoose={setTargetId}
            />
          )}
        </Loaded>
      </DialogBody>
      <DialogOutro>
        <Button
          type="button"
          disabled={!isTargetThere || targetId === startId}
          loading={isPending}
          onClick={move}
        >
          Verschieben
        </Button>
      </DialogOutro>
    </>
  );
}

/**
 * Kept apart from the loaded folders and added after the search, so the top level can be chosen
 * whatever is typed.
 */
const ROOT_NODE: SidebarTreeNode = { id: ROOT_FOLDER_OPTION_ID, label: 'Hauptcollection' };

type TargetTreeProps = {
  folders: Parameters<typeof toTreeNodes>[0];
  targetId: string | undefined;
  startId: string | undefined;
  onChoose: (id: string) => void;
};

function TargetTree({ folders, onChoose, startId, targetId }: TargetTreeProps) {
  const [search, setSearch] = useState('');
  // Deferred, so typing stays responsive while a large tree is filtered. Spaces alone are trimmed
  // to an empty query and count as no search.
  const query = useDeferredValue(search.trim());
  const nodes = useMemo(() => toTreeNodes(folders), [folders]);
  const found = useMemo(() => searchTree(nodes, query), [nodes, query]);
  // Works on the full tree rather than the search result, so what was opened by hand is still
  // known once the search is cleared.
  const { expanded, setOpen } = useSidebarTreeExpansion(nodes, startId);
  // The tree normally wraps its rows in links; here each row is a button that picks a target. The
  // function stays the same between renders as long as onChoose does.
  const renderTarget = useCallback(
    ({ id }: SidebarTreeNode, content: ReactNode) => (
      <button type="button" onClick={() => onChoose(id)}>
        {content}
      </button>
    ),
    [onChoose],
  );

  // During a search all branches are shown open, without touching the stored expansion. The
  // message for no hits looks at the found folders alone, as the root row is there in any case.
  return (
    <>
      <FilterSearch
        value={search}
        onValueChange={setSearch}
        placeholder="Collections durchsuchen"
        className="w-full shrink-0"
      />
      <nav aria-label="Ziel" className="h-72 overflow-y-auto rounded-md border p-1">
        <SidebarTree
          nodes={[ROOT_NODE, ...found]}
          activeId={targetId}
          expanded={expanded}
          onOpenChange={setOpen}
          allOpen={query !== ''}
          icon={renderTargetIcon}
          renderLink={renderTarget}
          childrenLabel="Unterordner"
        />
        {query !== '' && found.length === 0 && (
          <p role="status" className="text-muted-foreground px-2 py-3 text-sm">
            Keine Collection gefunden.
          </p>
        )}
      </nav>
    </>
  );
}

function renderTargetIcon(node: SidebarTreeNode, isOpen: boolean) {
  return node.id === ROOT_FOLDER_OPTION_ID ? <House aria-hidden /> : renderFolderIcon(node, isOpen);
}
