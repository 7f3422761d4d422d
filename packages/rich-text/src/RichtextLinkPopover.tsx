import type { Editor } from '@tiptap/core';
import { Button } from '@veltrana/design-system/button';
import { Popover, PopoverContent, PopoverTrigger } from '@veltrana/design-system/popover';
import { TextField } from '@veltrana/design-system/TextField';
import { Link } from 'lucide-react';
import { type FormEvent, useEffect, useId, useState } from 'react';

import { focusAfterClosing } from './focusAfterClosing';
import { normalizeLinkHref } from './normalizeLinkHref';
import { RichtextToolbarButton } from './RichtextToolbarControls';

export function RichtextLinkPopover({ disabled, editor }: { disabled: boolean; editor: Editor }) {
  const id = useId();
  const [isOpen, setIsOpen] = useState(false);
  const [address, setAddress] = useState('');

  useEffect(() => (isOpen ? showSelection(editor) : undefined), [editor, isOpen]);

  function openOrClose(open: boolean) {
    const { href }: { href?: string } = editor.getAttributes('link');
    setAddress(href ?? '');
    setIsOpen(open);
  }

  function saveLink(event: FormEvent) {
    // The panel may have been opened from within another form, which is not to be sent.
    event.preventDefault();
    event.stopPropagation();
    setLink(editor, normalizeLinkHref(address));
    setIsOpen(false);
  }

  return (
    <Popover open={isOpen} onOpenChange={openOrClose}>
      <PopoverTrigger asChild>
        <RichtextToolbarButton label="Link einfügen" disabled={disabled}>
          <Link />
        </RichtextToolbarButton>
      </PopoverTrigger>
      <PopoverContent align="start" aria-label="Link einfügen" onCloseAutoFocus={focusAfterClosing(editor)}>
        <form className="grid gap-3" onSubmit={saveLink}>
          <TextField
            id={id}
            label="Link-Adresse"
            inputMode="url"
            autoComplete="url"
            placeholder="https://www.beispiel.de"
            value={address}
            onChange={(event) => setAddress(event.target.value)}
          />
          <Button type="submit" size="sm" className="justify-self-end">
            Speichern
          </Button>
        </form>
      </PopoverContent>
    </Popover>
  );
}

/** The browser shows only the selection of the field that has the focus, which is now the address. */
function showSelection({ state, view }: Editor) {
  if (!('highlights' in CSS)) return; // older phones

  const start = view.domAtPos(state.selection.from);
  const end = view.domAtPos(state.selection.to);
  const range = new Range();
  range.setStart(start.node, start.offset);
  range.setEnd(end.node, end.offset);
  CSS.highlights.set(HIGHLIGHT, new Highlight(range));
  return () => {
    CSS.highlights.delete(HIGHLIGHT);
  };
}

const HIGHLIGHT = 'richtext-selection';

function setLink(editor: Editor, href: string) {
  const link = editor.chain().focus().extendMarkRange('link');
  if (href === '') link.unsetLink().run();
  else if (editor.state.selection.empty && !editor.isActive('link')) {
    // With nothing selected there is nothing to link but the address itself.
    link.insertContent({ type: 'text', text: href, marks: [{ type: 'link', attrs: { href } }] }).run();
  } else link.setLink({ href }).run();
}
