import type { RichtextEditorProps } from '@veltrana/rich-text/RichtextEditor';
import type { CollectionDocument } from '@veltrana/shared/personal-space/records';
import { useState } from 'react';

import { useUnsavedText } from '@/hooks/useUnsavedText';
import { toast } from '@/lib/errorHandling/toast';
import { mayReplaceSaved } from '@/lib/mayReplaceSaved';
import { useUpdateCollectionItemMutation } from '@/lib/personal-space/mutations';
import { collectionQueries } from '@/lib/personal-space/queries';
import { unsavedTexts } from '@/lib/unsavedTexts';
import { isSameJson } from '@/utils/isSameJson';

type Written = Pick<CollectionDocument, 'jsonContent' | 'textContent'>;

const placeOf = (id: string) => `document-text:${id}`;

/** As the editor has it. A new document has none yet. */
const NOTHING_WRITTEN = {
  jsonContent: { type: 'doc', content: [{ type: 'paragraph', attrs: { textAlign: 'left' } }] },
  textContent: '',
} satisfies Written;

/** The plain text tells most changes apart, and quickly: a document may be long. */
const isSame = (a: Written, b: Written) =>
  a.textContent === b.textContent &&
  isSameJson(a.jsonContent ?? NOTHING_WRITTEN.jsonContent, b.jsonContent ?? NOTHING_WRITTEN.jsonContent);

/** A document's text while somebody writes it. Only saving brings it to the platform. */
export function useDocumentText({ id, jsonContent, name, textContent }: CollectionDocument) {
  const { mutateAsync: update } = useUpdateCollectionItemMutation();
  const saved = { jsonContent, textContent };
  useState(() => adoptOldText(id, saved));
  const document = useUnsavedText<Written>(placeOf(id), saved, { isSame });

  async function send(text: Written) {
    const mayReplace = await mayReplaceSaved(collectionQueries.item(id), {
      isKnown: (present) => present?.itemType !== 'document' || document.isKnown(present),
      what: `„${name}“`,
    });
    return mayReplace && update({ id, itemType: 'document', ...text });
  }

  return {
    ...document,
    type: ((html, editor) =>
      document.write(
        html === '' ? NOTHING_WRITTEN : { jsonContent: editor.getJSON(), textContent: editor.getText() },
      )) satisfies RichtextEditorProps['onUpdate'],
    save: async () => {
      if (!document.isUnsaved || document.isSaving) return;
      if (await document.save(send)) toast.success('Dokument gespeichert');
    },
  };
}

/** Earlier versions kept the text, and the saved one that it goes on from, in a form of their own. */
type OldText = { content: Written['jsonContent']; text: string; saved: Written['jsonContent'] };

function adoptOldText(id: string, saved: Written) {
  const oldPlace = `document:${id}`;
  const old = unsavedTexts.read<OldText>(oldPlace);
  if (!old) return;
  unsavedTexts.drop(oldPlace);
  if (unsavedTexts.read(placeOf(id)) !== undefined) return;
  const text = { jsonContent: old.content, textContent: old.text };
  const start = isSameJson(old.saved, saved.jsonContent)
    ? saved
    : { jsonContent: old.saved, textContent: '' };
  unsavedTexts.keep(placeOf(id), () => ({ text, known: [start] }));
}
