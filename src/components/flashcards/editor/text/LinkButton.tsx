import type { Editor } from '@tiptap/core';
import { useEditorState } from '@tiptap/react';
import { Popover, PopoverAnchor } from '@veltrana/design-system/popover';
import { Link } from 'lucide-react';
import { useState } from 'react';

import { normalizeLinkUrl } from '@/lib/flashcards/addresses';

import { EditorToolbarToggle, writeOn } from './EditorToolbar';
import { UrlPopover } from './UrlPopover';

export function LinkButton({ editor }: { editor: Editor }) {
  const [isOpen, setIsOpen] = useState(false);
  const isLink = useEditorState({ editor, selector: (snapshot) => snapshot.editor.isActive('link') });
  const { href }: { href?: string | null } = isOpen ? editor.getAttributes('link') : {};

  function setLink(address: string) {
    const { empty } = editor.state.selection;
    const link = { type: 'link', attrs: { href: address } };
    if (empty && !editor.isActive('link')) {
      editor
        .chain()
        .insertContent({ type: 'text', text: address, marks: [link] })
        .unsetMark('link')
        .run();
    } else {
      editor.chain().extendMarkRange('link').setLink({ href: address, target: '_blank' }).run();
    }
    writeOn(editor, () => setIsOpen(false));
  }
  function removeLink() {
    editor.chain().extendMarkRange('link').unsetLink().run();
    writeOn(editor, () => setIsOpen(false));
  }

  return (
    <Popover modal open={isOpen} onOpenChange={setIsOpen}>
      <PopoverAnchor asChild>
        <span className="inline-flex">
          <EditorToolbarToggle title="Link hinzufügen" pressed={isLink} onClick={() => setIsOpen(true)}>
            <Link />
          </EditorToolbarToggle>
        </span>
      </PopoverAnchor>
      <UrlPopover
        editor={editor}
        label="Link-Adresse"
        submitLabel="Übernehmen"
        errorMessage="Gib eine gültige Adresse ein, z. B. beispiel.de"
        initialValue={href ?? ''}
        normalize={normalizeLinkUrl}
        onSubmit={setLink}
        onRemove={isLink ? removeLink : undefined}
        removeLabel="Link entfernen"
      />
    </Popover>
  );
}
