/*
 * Loads one document and lets its reader edit, save and delete it. The id leads to a keyed
 * component that runs the query; as soon as a document is there, it goes down to a view that sets
 * up title, navigation and dialogs, and from there to the editor. The state of the text lives in
 * that innermost part, which feeds the save button, the status line and the question asked on
 * leaving.
 */
import { useQuery } from '@tanstack/react-query';
import { notFound } from '@tanstack/react-router';
import type { CollectionDocument } from '@veltrana/shared/personal-space/records';

import { AppShellPage } from '@/components/app-shell/app-shell';
import { RichtextEditor } from '@/components/content/rich-text/RichtextEditor';
import { Loaded } from '@/components/page/Loaded';
import { useLastDefined } from '@/hooks/useLastDefined';
import { useNavigateFrom } from '@/hooks/useNavigateFrom';
import { usePageTitleUpdate } from '@/hooks/usePageTitleUpdate';
import { usePassingTime } from '@/hooks/usePassingTime';
import { useUnsavedChangesGuard } from '@/hooks/useUnsavedChangesGuard';
import { buildCollectionBreadcrumbs, linkToCollection } from '@/lib/personal-space/breadcrumbs';
import { formatCollectionItemDate } from '@/lib/personal-space/itemDate';
import { collectionQueries, useCollectionParents } from '@/lib/personal-space/queries';

import { CollectionItemActionMenu } from './actions/CollectionItemActionMenu';
import { useCollectionItemActions } from './actions/useCollectionItemActions';
import { PersonalSpaceDialogs } from './dialogs/PersonalSpaceDialogs';
import { SaveDocumentButton } from './document/SaveDocumentButton';
import { useDocumentText } from './document/useDocumentText';
import { PersonalSpacePageHeader } from './kit/PersonalSpacePageHeader';
import { PersonalSpaceViewSkeleton } from './kit/PersonalSpaceViewSkeleton';
import { PersonalSpaceMobileNav, PersonalSpaceSidebar } from './PersonalSpaceSidebar';

/** Each document gets an editor of its own, or one's text would be saved as another's. */
export function DocumentEditorPage({ docId }: { docId: string }) {
  // The new key also discards the record kept by `useLastDefined`, which could otherwise stand in
  // for the next document while that one loads.
  return <OpenDocument key={docId} id={docId} />;
}

function OpenDocument({ id }: { id: string }) {
  // Another window may have saved it while this one was out of sight.
  const query = useQuery({ ...collectionQueries.item(id), refetchOnWindowFocus: 'always' });
  // One that was deleted elsewhere stays as long as it is open: it may hold text that nobody has saved.
  const item = useLastDefined(query.data ?? undefined);
  // Looks at the kept item and not at the state of the query, so a refetch that fails or answers
  // null does not take the editor away once it is open.
  if (item?.itemType === 'document') return <DocumentEditorView document={item} />;
  return (
    <>
      <PersonalSpaceSidebar />
      <AppShellPage width="narrow">
        <PersonalSpaceMobileNav />
        <Loaded
          query={query}
          loading={<PersonalSpaceViewSkeleton />}
          failure="Das Dokument konnte nicht geladen werden"
        >
          {() => {
            // A document has already returned above, so an answer that gets here is no item or one
            // of another kind, such as a folder. Thrown while rendering, `notFound` is caught by
            // the router, which shows its not-found page.
            throw notFound();
          }}
        </Loaded>
      </AppShellPage>
    </>
  );
}

function DocumentEditorView({ document }: { document: CollectionDocument }) {
  // For a document at the top level `parentId` is null, and it is passed on as null: the
  // navigation tells that apart from undefined.
  const { name, parentId } = document;
  usePageTitleUpdate(name);
  return (
    <>
      <PersonalSpaceSidebar activeCollectionId={parentId} />
      <AppShellPage width="narrow">
        <PersonalSpaceMobileNav activeCollectionId={parentId} />
        <DocumentEditor document={document} />
      </AppShellPage>
      <PersonalSpaceDialogs collectionId={parentId} />
    </>
  );
}

/** Alone knows what is typed, so that a key redraws nothing around it. */
function DocumentEditor({ document }: { document: CollectionDocument }) {
  const { name, updatedAt } = document;
  // `arrival` is the key of the editor below: a new value discards that editor and mounts one that
  // starts from `text`. It has to stay the same while somebody types, or the cursor would be lost
  // with each key.
  const { arrival, drop, isSaving, isUnsaved, save, text, type } = useDocumentText(document);
  // Built at each render, so that the question carries the current name after a document has been
  // renamed.
  const question = {
    title: 'Seite ohne Speichern verlassen?',
    description: `Deine Änderungen an „${name}“ sind noch nicht gespeichert und gehen beim Verlassen verloren.`,
    cancel: 'Weiter bearbeiten',
    confirm: 'Verlassen',
  };
  useUnsavedChangesGuard(isUnsaved, question, drop);

  // Saving is asked about first in the status line, because text on its way may still count as
  // unsaved; the date shows only when neither holds. The trail comes from a hook called within the
  // markup, which is fine as long as no condition stands before it.
  return (
    <>
      <PersonalSpacePageHeader
        title={name}
        trail={useDocumentTrail(document)}
        actions={
          <>
            <SaveDocumentButton isUnsaved={isUnsaved} isSaving={isSaving} save={save} />
            <DocumentActionMenu document={document} />
          </>
        }
      >
        <span role="status">
          {isSaving ? (
            'Wird gespeichert …'
          ) : isUnsaved ? (
            'Ungespeicherte Änderungen'
          ) : (
            <LastSaved at={updatedAt} />
          )}
        </span>
      </PersonalSpacePageHeader>
      <RichtextEditor
        key={arrival}
        tools="document"
        content={text.jsonContent ?? ''}
        onUpdate={type}
        ariaLabel="Dokumentinhalt"
        placeholder="Schreibe etwas …"
        minHeightClassName="min-h-96"
        stickyToolbar
        testId="document-editor"
      />
    </>
  );
}

/**
 * A component of its own, so that a redraw for the passing time touches this text and not the
 * editor.
 */
function LastSaved({ at }: { at: Date }) {
  usePassingTime();
  return `Zuletzt gespeichert ${formatCollectionItemDate(at)}`;
}

function useDocumentTrail({ id, name, parentId }: CollectionDocument) {
  const { data: parents } = useCollectionParents(parentId);
  // Without a parent there is nothing to wait for. With one, the folders are unknown until the
  // query answers, and the trail is the document alone until then; building it from an empty list
  // would place the document at the top level.
  const isPlaceKnown = parents !== undefined || parentId === null;
  return [
    ...(isPlaceKnown ? buildCollectionBreadcrumbs(parents ?? [], 'collection') : []),
    { id, label: name, link: { to: '/docs/$docId', params: { docId: id } } } as const,
  ];
}

function DocumentActionMenu({ document }: { document: CollectionDocument }) {
  const { id, name, parentId } = document;
  const navigateFrom = useNavigateFrom();
  const getActions = useCollectionItemActions('items', {
    // The page of a deleted document is left for the folder it was in. `ignoreBlocker` skips the
    // question about unsaved changes, which would otherwise hold the reader on a document that is
    // gone.
    onDeleted: () =>
      navigateFrom(
        { to: '/docs/$docId', params: { docId: id } },
        { ...linkToCollection(parentId), ignoreBlocker: true },
      ),
  });
  return (
    <CollectionItemActionMenu
      trigger="header"
      actions={getActions(document)}
      label={`Mehr zu ${name}`}
      sheetTitle={name}
      sheetDescription="Dokument"
    />
  );
}
