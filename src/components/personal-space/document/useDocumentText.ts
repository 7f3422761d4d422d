import type { RichtextEditorProps } from '@veltrana/rich-text/RichtextEditor';
import type { CollectionDocument, RichTextDocument } from '@veltrana/shared/personal-space/records';
import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { useLatest } from '@/hooks/useLatest';
import { toast } from '@/lib/errorHandling/toast';
import { mayReplaceSaved } from '@/lib/mayReplaceSaved';
import { useUpdateCollectionItemMutation } from '@/lib/personal-space/mutations';
import { collectionQueries } from '@/lib/personal-space/queries';
import { unsavedTexts } from '@/lib/unsavedTexts';
import { isSameJson } from '@/utils/isSameJson';

type Editor = Parameters<RichtextEditorProps['onUpdate']>[1];
type Written = Pick<Editor, 'getText'> & { getJSON: () => RichTextDocument };
/** Text that waits for its writer, with the saved one that it started from. */
type Begun = { content: RichTextDocument; text: string; saved: RichTextDocument | null };

/**
 * A document's text while somebody writes it. Only saving brings it to the platform. It may be long: its editor is asked
 * for it when it is kept or saved, and not at each key.
 */
export function useDocumentText({ id, jsonContent, name }: CollectionDocument) {
  const place = `document:${id}`;
  const start = (editorKey: number, begun?: Begun) => ({
    editorKey,
    content: begun ? begun.content : jsonContent,
    /** The saved text that this editor started from, or saved itself. */
    saved: begun ? begun.saved : jsonContent,
    /** The record that was there at the time. */
    record: jsonContent,
  });
  const [begun] = useState(() => unsavedTexts.read<Begun>(place));
  const [editor, setEditor] = useState(() => start(0, begun));
  /** What nobody has saved yet. */
  const written = useRef<Written>(toWritten(begun));
  const changes = useRef(0);
  const [hasChanges, setHasChanges] = useState(begun !== undefined);
  const [isSaving, setIsSaving] = useState(false);
  const getRecord = useLatest(jsonContent);
  const getSaved = useLatest(editor.saved);
  /** On its way. It may have arrived although the answer got lost. */
  const sent = useRef<RichTextDocument>(undefined);
  const { mutateAsync: update } = useUpdateCollectionItemMutation();

  // Another window has saved the document. Where nothing was typed, its text comes in. A record that is merely older
  // than the text saved here, as it could not be fetched again, must not.
  const isNewRecord = jsonContent !== editor.record && !isSameJson(jsonContent, editor.saved);
  if (isNewRecord && !hasChanges && !isSaving) setEditor(start(editor.editorKey + 1));

  // The same for what another window has not saved yet.
  const lookAround = useEffectEvent(() => {
    if (changes.current > 0 || isSaving) return;
    const kept = unsavedTexts.read<Begun>(place);
    if (!isSameJson(kept?.content, written.current?.getJSON())) show(kept);
  });
  useEffect(() => unsavedTexts.follow(() => lookAround()), []);

  function show(kept?: Begun) {
    written.current = toWritten(kept);
    changes.current = 0;
    setEditor(start(editor.editorKey + 1, kept));
    setHasChanges(kept !== undefined);
  }

  function type(_html: string, changed: Editor) {
    written.current = changed;
    changes.current += 1;
    setHasChanges(true);
    keep(changed);
  }

  function keep(changed: Written) {
    unsavedTexts.keep(place, (): Begun => ({
      content: changed.getJSON(),
      text: changed.getText(),
      saved: getSaved(),
    }));
  }

  async function save() {
    const text = written.current;
    if (!text || !hasChanges || isSaving) return;
    setIsSaving(true);
    const isSaved = (await mayReplaceSavedText()) && (await unsavedTexts.send(place, () => send(text)));
    if (isSaved) toast.success('Dokument gespeichert');
    setIsSaving(false);
  }

  function discard() {
    unsavedTexts.drop(place);
    show();
  }

  /** Answers whether it arrived; the mutation tells of a failure. */
  async function send(text: Written) {
    const sentChanges = changes.current;
    const content = text.getJSON();
    sent.current = content;
    const document = { id, itemType: 'document', jsonContent: content, textContent: text.getText() } as const;
    const hasArrived = await update(document).then(
      () => true,
      () => false,
    );
    if (!hasArrived) return false;
    sent.current = undefined;
    setEditor((last) => ({ ...last, saved: content, record: getRecord() }));
    if (changes.current === sentChanges) {
      written.current = undefined;
      changes.current = 0;
      setHasChanges(false);
    } else {
      keep(text); // what was typed meanwhile starts from this one
    }
    return true;
  }

  /** Asks when another window has saved a text that this one has never shown. */
  function mayReplaceSavedText() {
    const isKnown = (saved: RichTextDocument | null) =>
      [editor.saved, editor.content, sent.current].some((shown) => isSameJson(saved, shown));
    return mayReplaceSaved(collectionQueries.item(id), {
      isKnown: (present) => present?.itemType !== 'document' || isKnown(present.jsonContent),
      what: `„${name}“`,
    });
  }

  return {
    editorKey: editor.editorKey,
    startContent: editor.content,
    hasChanges,
    isSaving,
    type,
    save,
    discard,
  };
}

const toWritten = (begun: Begun | undefined): Written | undefined =>
  begun && { getJSON: () => begun.content, getText: () => begun.text };
