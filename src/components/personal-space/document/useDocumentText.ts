import type { RichtextEditorProps } from '@veltrana/rich-text/RichtextEditor';
import type { CollectionDocument, RichTextDocument } from '@veltrana/shared/personal-space/records';
import { useRef, useState } from 'react';

import { useLatest } from '@/hooks/useLatest';
import { useKeepTextOfLostSession, useTextOfLostSession } from '@/hooks/useTextOfLostSession';
import { toast } from '@/lib/errorHandling/toast';
import { mayReplaceSaved } from '@/lib/mayReplaceSaved';
import { useUpdateCollectionItemMutation } from '@/lib/personal-space/mutations';
import { collectionQueries } from '@/lib/personal-space/queries';

type Editor = Parameters<RichtextEditorProps['onUpdate']>[1];
type Written = { getJSON: () => RichTextDocument; getText: () => string; isDestroyed: boolean };
/** Text that waited for its writer, with the saved one that it started from. */
type Begun = { content: RichTextDocument; text: string; savedContent: RichTextDocument | null };

/** A document's text while somebody writes it. Only saving brings it to the platform. */
export function useDocumentText({ id, jsonContent, name }: CollectionDocument) {
  const place = `document:${id}`;
  const begun = useTextOfLostSession<Begun>(place);
  const editor = useRef<Written>(
    begun && { getJSON: () => begun.content, getText: () => begun.text, isDestroyed: false },
  );
  const changes = useRef(0);
  const [hasChanges, setHasChanges] = useState(begun !== undefined);
  const [isSaving, setIsSaving] = useState(false);
  /** The saved text that this editor started from, or saved itself, and the record that was there at the time. */
  const [base, setBase] = useState({
    content: begun ? begun.savedContent : jsonContent,
    editorKey: 0,
    record: jsonContent,
  });
  const getRecord = useLatest(jsonContent);
  /** On its way. It may have arrived although the answer got lost. */
  const sent = useRef<RichTextDocument>(undefined);
  const { mutateAsync: update } = useUpdateCollectionItemMutation();

  useKeepTextOfLostSession<Begun>(place, () => {
    const written = hasChanges && editor.current;
    return written
      ? { content: written.getJSON(), text: written.getText(), savedContent: base.content }
      : undefined;
  });

  // Another window has saved the document. Where nothing was typed, its text comes in. A record that is merely older
  // than the text saved here, as it could not be fetched again, must not.
  const isNewRecord = jsonContent !== base.record && !isSameText(jsonContent, base.content);
  if (isNewRecord && !hasChanges && !isSaving) {
    setBase({ content: jsonContent, editorKey: base.editorKey + 1, record: jsonContent });
  }

  function type(_html: string, changed: Editor) {
    editor.current = changed;
    changes.current += 1;
    setHasChanges(true);
  }

  async function save() {
    if (!editor.current || editor.current.isDestroyed || isSaving) return;
    setIsSaving(true);
    if ((await mayReplaceSavedText()) && (await send(editor.current))) toast.success('Dokument gespeichert');
    setIsSaving(false);
  }

  /** Answers whether it arrived; the mutation tells of a failure. */
  async function send(written: Written) {
    const sentChanges = changes.current;
    const content: RichTextDocument = written.getJSON();
    sent.current = content;
    const document = {
      id,
      itemType: 'document',
      jsonContent: content,
      textContent: written.getText(),
    } as const;
    const hasArrived = await update(document).then(
      () => true,
      () => false,
    );
    if (!hasArrived) return false;
    sent.current = undefined;
    setBase(({ editorKey }) => ({ content, editorKey, record: getRecord() }));
    // What was typed meanwhile is not saved yet.
    if (changes.current === sentChanges) setHasChanges(false);
    return true;
  }

  /** Asks when another window has saved a text that this one has never shown. */
  function mayReplaceSavedText() {
    const isKnown = (saved: RichTextDocument | null) =>
      isSameText(saved, base.content) || (sent.current !== undefined && isSameText(saved, sent.current));
    return mayReplaceSaved(collectionQueries.item(id), {
      isKnown: (present) => present?.itemType !== 'document' || isKnown(present.jsonContent),
      what: `„${name}“`,
    });
  }

  const startContent = begun && base.editorKey === 0 ? begun.content : base.content;
  return { editorKey: base.editorKey, startContent, hasChanges, isSaving, type, save };
}

function isSameText(a: RichTextDocument | null, b: RichTextDocument | null) {
  return a === b || JSON.stringify(a) === JSON.stringify(b);
}
