import { Button } from '@veltrana/design-system/button';
import {
  Dialog,
  DialogBody,
  DialogContent,
  DialogDescription,
  DialogHeader,
  DialogOutro,
  DialogTitle,
} from '@veltrana/design-system/dialog';
import { Field, FieldDescription, FieldLabel } from '@veltrana/design-system/field';
import { Textarea } from '@veltrana/design-system/textarea';
import { TextField } from '@veltrana/design-system/TextField';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { flashcardsSetUpsertInputSchema } from '@veltrana/shared/flashcards/inputs';
import { MAX_SET_DEPTH } from '@veltrana/shared/flashcards/records';
import { useEffect, useEffectEvent, useId, useLayoutEffect, useState } from 'react';
import type { UseFormReturn } from 'react-hook-form';
import { z } from 'zod';

import { Notice } from '@/components/page/Notice';
import { useIsMobile } from '@/hooks/use-mobile';
import { useForm } from '@/hooks/useForm';
import { useLastDefined } from '@/hooks/useLastDefined';
import { flashcardQueries, useFlashcardsSetDetails } from '@/lib/flashcards/queries';
import { getIds } from '@/lib/flashcards/selection';
import { mayReplaceRecord } from '@/lib/mayReplaceSaved';
import {
  type FlashcardsSet,
  type FlashcardsSetEditorState,
  useFlashcardsSetEditorStore,
} from '@/stores/flashcards/flashcardsSetEditor.store';
import { isSameJson } from '@/utils/isSameJson';

import { TagsMultiSelect } from '../editor/TagsMultiSelect';
import { FlashcardsSetsMultiSelect } from '../kit/FlashcardsSetsMultiSelect';
import { FullscreenButton } from '../kit/FullscreenButton';
import { SetEditorCards } from './SetEditorCards';
import { joinChanges, useSaveSet } from './useSaveSet';

type OpenEditor = Exclude<FlashcardsSetEditorState, { state: 'closed' }>;

/** Creates a set or changes one, over whatever page. */
export function FlashcardsSetEditorDialog() {
  const { closeEditor, editorState } = useFlashcardsSetEditorStore();
  const openEditor = editorState.state === 'closed' ? undefined : editorState;
  const shown = useLastDefined(openEditor); // while it fades
  const session = useSession(openEditor?.originalFlashcardsSet);

  return (
    <Dialog open={openEditor !== undefined} onOpenChange={(isOpen) => !isOpen && closeEditor()}>
      {shown && <SetEditorPanel key={session} editor={shown} />}
    </Dialog>
  );
}

/** Counts the sets that are opened, so that each begins with its own texts. */
function useSession(opened: FlashcardsSet | undefined) {
  const [session, setSession] = useState({ opened, count: 0 });
  if (opened !== session.opened) setSession({ opened, count: session.count + (opened ? 1 : 0) });
  return session.count;
}

const setSchema = flashcardsSetUpsertInputSchema
  .pick({ name: true, description: true })
  .extend({ choices: z.custom<ChangedChoices | null>() });
const valuesOf = ({ description, name }: Pick<FlashcardsSet, 'description' | 'name'>) => ({
  name,
  description: description ?? '',
  choices: null,
});

type SetForm = Pick<UseFormReturn<z.infer<typeof setSchema>>, 'getValues' | 'setValue'> & { arrival: number };

function SetEditorPanel({ editor }: { editor: OpenEditor }) {
  const { errorMessage, flashcardsSet, originalFlashcardsSet, state } = editor;
  const { parentSet, parentSetId, tags } = flashcardsSet;
  const { setError, toggleParentSet, toggleTag } = useFlashcardsSetEditorStore();
  const isMobile = useIsMobile();
  const [isFullscreen, setIsFullscreen] = useState(false);
  const isTooDeep = useIsTooDeep(parentSetId);
  const id = useId();

  const place = `set:${originalFlashcardsSet.id ?? `in:${originalFlashcardsSet.parentSetId ?? 'top'}`}`;
  const form = useForm({
    schema: setSchema,
    place,
    defaultValues: valuesOf(originalFlashcardsSet),
    mayReplace: originalFlashcardsSet.id
      ? mayReplaceRecord(flashcardQueries.set(originalFlashcardsSet.id), valuesOf, 'Das Set')
      : undefined,
    mode: 'onChange',
    delayError: 200,
  });
  const { isSubmitting, isValid } = form.formState;
  useKeptChoices(editor, form);
  const save = useSaveSet();
  const { setFocus } = form;

  // While it was saved, nothing could have the focus.
  useEffect(() => {
    if (errorMessage && !isSubmitting) setFocus('name');
  }, [errorMessage, isSubmitting, setFocus]);

  const forgetError = { onChange: () => errorMessage && setError(undefined) };

  return (
    <DialogContent
      size={state === 'create' ? 'md' : 'lg'}
      onOpenAutoFocus={(event) => {
        event.preventDefault();
        setFocus('name');
      }}
      className={mergeClassNames(isFullscreen && !isMobile && 'max-w-none [--dialog-height:calc(100%-4rem)]')}
    >
      {!isMobile && <FullscreenButton isFullscreen={isFullscreen} onChange={setIsFullscreen} />}
      <DialogHeader className="pr-24">
        <DialogTitle>{state === 'create' ? 'Neues Set erstellen' : 'Set bearbeiten'}</DialogTitle>
        <DialogDescription>
          {state === 'create'
            ? 'Lege ein Set an, um Karteikarten zu bündeln.'
            : 'Bearbeite Name, Beschreibung, Tags und Eltern-Set.'}
        </DialogDescription>
      </DialogHeader>
      <DialogBody className="flex flex-col gap-8">
        <form
          id={`${id}form`}
          noValidate
          inert={isSubmitting}
          className="flex flex-col gap-6"
          onSubmit={form.submit(({ description, name }) =>
            save({
              id: flashcardsSet.id,
              name,
              description,
              parentSetId: parentSetId ?? null,
              tagIds: getIds(tags),
            }),
          )}
        >
          {errorMessage && <Notice variant="scarlet">{errorMessage}</Notice>}
          <div className={mergeClassNames('grid gap-6', isFullscreen && 'lg:grid-cols-2')}>
            <TextField
              label="Name"
              mark="required"
              placeholder="Set-Name eingeben..."
              {...form.field('name', forgetError)}
            />
            <Field>
              <FieldLabel htmlFor={`${id}parent`} mark="optional">
                Unter-Set von
              </FieldLabel>
              <FlashcardsSetsMultiSelect
                id={`${id}parent`}
                isSingle
                selectedFlashcardsSets={parentSet ? [parentSet] : []}
                onFlashcardsSetToggle={toggleParentSet}
              />
              {!isTooDeep && <FieldDescription>Leer lassen für ein Set auf oberster Ebene.</FieldDescription>}
            </Field>
          </div>
          {isTooDeep && (
            <Notice variant="scarlet">
              Maximale Tiefe erreicht. Wähle ein höheres Eltern-Set oder keins.
            </Notice>
          )}
          <Field>
            <FieldLabel htmlFor={`${id}tags`}>Tags</FieldLabel>
            <TagsMultiSelect id={`${id}tags`} selectedTags={tags} onTagToggle={toggleTag} />
          </Field>
          <Field>
            <FieldLabel htmlFor={`${id}description`}>Beschreibung</FieldLabel>
            <Textarea
              placeholder="Set-Beschreibung eingeben..."
              {...form.register('description', forgetError)}
              id={`${id}description`}
            />
          </Field>
        </form>
        {state === 'edit' && flashcardsSet.id && <SetEditorCards setId={flashcardsSet.id} />}
      </DialogBody>
      <DialogOutro cancel={{ className: 'max-sm:hidden', onClick: form.discard }}>
        <Button
          type="submit"
          form={`${id}form`}
          loading={isSubmitting}
          disabled={!isValid || !form.isUnsaved || isTooDeep}
        >
          {state === 'create' ? 'Erstellen' : 'Änderungen speichern'}
        </Button>
      </DialogOutro>
    </DialogContent>
  );
}

/** What a set is besides its texts. */
type Choices = Pick<FlashcardsSet, 'parentSet' | 'parentSetId' | 'tags'>;
type ChangedChoices = { opened: Choices; chosen: Choices };

function changedChoicesOf({ flashcardsSet, originalFlashcardsSet }: OpenEditor): ChangedChoices | null {
  if (getPlace(flashcardsSet) === getPlace(originalFlashcardsSet)) return null;
  return { opened: choicesOf(originalFlashcardsSet), chosen: choicesOf(flashcardsSet) };
}

function getPlace({ parentSetId, tags }: Choices) {
  return [parentSetId ?? 'top', ...getIds(tags).toSorted()].join(' ');
}

/** The store holds them; in the form, they wait with the texts for whoever has closed the editor over them. */
function useKeptChoices(editor: OpenEditor, { arrival, getValues, setValue }: SetForm) {
  const { flashcardsSet, originalFlashcardsSet } = editor;
  const showKept = useEffectEvent(() => {
    const kept = getValues('choices');
    if (!kept || isSameJson(kept, changedChoicesOf(editor))) return;
    useFlashcardsSetEditorStore.getState().updateSet(chooseAgain(kept, originalFlashcardsSet));
  });
  useLayoutEffect(() => showKept(), [arrival, originalFlashcardsSet]);
  useEffect(() => {
    const { editorState } = useFlashcardsSetEditorStore.getState(); // with what has just come back
    if (editorState.state === 'closed') return;
    const choices = changedChoicesOf(editorState);
    if (!isSameJson(choices, getValues('choices'))) setValue('choices', choices, { shouldDirty: true });
  }, [arrival, flashcardsSet, getValues, setValue]);
}

const choicesOf = ({ parentSet, parentSetId, tags }: Choices): Choices => ({ parentSet, parentSetId, tags });

/** Another device may have moved the set meanwhile, or given it other tags: only what was changed here is. */
function chooseAgain({ opened, chosen }: ChangedChoices, now: Choices): Choices {
  const isMoved = (chosen.parentSetId ?? null) !== (opened.parentSetId ?? null);
  const { parentSet, parentSetId } = isMoved ? chosen : now;
  const tags = new Map([...now.tags, ...chosen.tags].map((tag) => [tag.id, tag]));
  const tagIds = joinChanges(getIds(opened.tags), [getIds(now.tags), getIds(chosen.tags)]);
  return { parentSet, parentSetId, tags: tagIds.flatMap((id) => tags.get(id) ?? []) };
}

/** While nobody knows, the backend decides. */
function useIsTooDeep(parentId: string | null | undefined) {
  const { data: parent } = useFlashcardsSetDetails(parentId ?? undefined);
  return Boolean(parentId && parent && parent.ancestors.length + 1 >= MAX_SET_DEPTH);
}
