/*
 * Asks for the name of a new item or a new name for an existing one, and saves it. The store holds
 * what is being asked; the dialog shows a form for it and keeps the last request while it closes.
 * The form drafts the name under a key made from the request, saves through the create or the
 * update mutation, and closes the dialog only if the store still holds the same request.
 */
import { Button } from '@veltrana/design-system/button';
import { Dialog, DialogBody, DialogContent, DialogIntro, DialogOutro } from '@veltrana/design-system/dialog';
import { TextField } from '@veltrana/design-system/TextField';
import { useId } from 'react';
import { z } from 'zod';

import { useForm } from '@/hooks/useForm';
import { useLastDefined } from '@/hooks/useLastDefined';
import { mayReplaceRecord } from '@/lib/mayReplaceSaved';
import {
  getCollectionItemKindArticle,
  getCollectionItemKindNoun,
} from '@/lib/personal-space/collectionItemKinds';
import {
  useCreateCollectionItemsMutation,
  useUpdateCollectionItemMutation,
} from '@/lib/personal-space/mutations';
import { collectionQueries } from '@/lib/personal-space/queries';
import { unsavedTexts } from '@/lib/unsavedTexts';
import {
  type NameDialogState,
  useCollectionItemNameDialogStore,
  useNameDialogActions,
  useNameDialogState,
} from '@/stores/personal-space/nameDialog.store';

type OpenState = Exclude<NameDialogState, { state: 'closed' }>;

/** Opened through its store. */
export function CollectionItemNameDialog() {
  const dialogState = useNameDialogState();
  const { closeDialog } = useNameDialogActions();
  // Closed becomes undefined, because that is the value useLastDefined skips in order to keep the
  // last open request.
  const openState = dialogState.state === 'closed' ? undefined : dialogState;
  const shown = useLastDefined(openState); // while it fades

  /** One word, which nobody expects in place of the present name later on. */
  function giveUp() {
    // The draft is dropped under the same key the form stores it by, so this has to happen while
    // the open request is still known, before the store is closed.
    if (openState) unsavedTexts.drop(placeOf(openState));
    closeDialog();
  }

  // The request as JSON is the key of the form. Another item or kind therefore mounts a fresh form
  // with its own default name, instead of keeping what was typed for the one before.
  return (
    <Dialog open={openState !== undefined} onOpenChange={(isOpen) => !isOpen && giveUp()}>
      <DialogContent size="sm">
        {shown && <NameForm key={JSON.stringify(shown)} dialog={shown} />}
      </DialogContent>
    </Dialog>
  );
}

/**
 * Trimming comes before the length check, so three spaces count as empty and are refused, and "
 * Akte " comes out as "Akte".
 */
const nameSchema = z.object({ name: z.string().trim().min(1, 'Gib einen Namen ein.') });

/**
 * Renaming item 7 gives "item-name:7", a new folder "new-folder". The parent is not part of the
 * key, so new items of one type share a draft wherever they are created.
 */
const placeOf = ({ item, state }: OpenState) =>
  state === 'rename' ? `item-name:${item.id}` : `new-${item.itemType}`;

function NameForm({ dialog }: { dialog: OpenState }) {
  const oldName = dialog.state === 'rename' ? dialog.item.name : '';
  const form = useForm({
    schema: nameSchema,
    place: placeOf(dialog),
    defaultValues: { name: oldName },
    mayReplace:
      dialog.state === 'rename'
        ? mayReplaceRecord(collectionQueries.item(dialog.item.id), ({ name }) => ({ name }), 'Der Name')
        : undefined,
    mode: 'onSubmit',
  });
  const { isSubmitting } = form.formState;
  const { closeDialog } = useNameDialogActions();
  const saveName = useSaveName(dialog);
  const { action, description, title } = getCollectionItemNameDialogTexts(dialog);
  const formId = useId();

  async function save({ name }: { name: string }) {
    // When saving fails, the rejection ends the function here and the dialog stays open with the
    // typed name.
    await saveName(name);
    // Somebody may have closed it meanwhile, and opened it for something else.
    if (useCollectionItemNameDialogStore.getState().dialogState === dialog) closeDialog();
  }

  return (
    <>
      <DialogIntro title={title}>{description}</DialogIntro>
      <DialogBody>
        <form id={formId} noValidate onSubmit={form.submit(save)}>
          <TextField label="Name" autoComplete="off" enterKeyHint="done" {...form.field('name')} />
        </form>
      </DialogBody>
      <DialogOutro>
        <Button
          type="submit"
          form={formId}
          disabled={dialog.state === 'rename' && !form.isUnsaved}
          loading={isSubmitting}
        >
          {action}
        </Button>
      </DialogOutro>
    </>
  );
}

function useSaveName(dialog: OpenState) {
  const { mutateAsync: create } = useCreateCollectionItemsMutation();
  const { mutateAsync: update } = useUpdateCollectionItemMutation();

  return (name: string) => {
    if (dialog.state === 'rename') {
      const { id, itemType } = dialog.item;
      return update({ id, itemType, name });
    }
    // Creation takes a list, here of one. A folder starts without a colour, anything else with
    // empty content.
    const { itemType, parentId } = dialog.item;
    return create([
      itemType === 'folder'
        ? { itemType, name, parentId, color: null }
        : { itemType, name, parentId, jsonContent: null, textContent: '' },
    ]);
  };
}

function getCollectionItemNameDialogTexts({ item: { itemType }, state }: OpenState) {
  const noun = getCollectionItemKindNoun(itemType);
  // The texts need the dative: "Das" turns into "dem", and any other article into "der", which
  // fits feminine nouns.
  const article = getCollectionItemKindArticle(itemType) === 'Das' ? 'dem' : 'der';
  return state === 'create'
    ? {
        title: `${noun} erstellen`,
        description: `Gib ${article} neuen ${noun} einen Namen.`,
        action: 'Erstellen',
      }
    : {
        title: `${noun} umbenennen`,
        description: `Gib ${article} ${noun} einen neuen Namen.`,
        action: 'Speichern',
      };
}
