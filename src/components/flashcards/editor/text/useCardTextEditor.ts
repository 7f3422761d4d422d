import type { Editor, Extensions } from '@tiptap/core';
import { useEditor } from '@tiptap/react';
import { type Ref, useEffect, useImperativeHandle, useMemo, useRef, useState } from 'react';

import { normalizeEmptyEditorHtml } from '@/lib/flashcards/editorHtml';

import { focusToolbar } from './EditorToolbar';

export type CardTextEditorHandle = { focus: () => void };

/** What both editors of card texts take. */
export type CardTextProps = {
  /** "" when nothing is written. */
  value: string;
  onChange: (html: string) => void;
  onBlur?: () => void;
  placeholder?: string;
  autofocus?: boolean;
  ref?: Ref<CardTextEditorHandle>;
  id?: string;
  'aria-invalid'?: boolean;
  'aria-describedby'?: string;
  'aria-required'?: boolean;
};

type EditingElement = { className: string; label: string; extra?: Record<string, string> };

/** An editor whose text is held by the form around it. */
export function useCardTextEditor(
  extensions: Extensions,
  { className, extra, label }: EditingElement,
  { id, onBlur, onChange, ref, value, ...props }: CardTextProps,
) {
  const [content] = useState(value);
  const isInvalid = props['aria-invalid'];
  const isRequired = props['aria-required'];
  const describedBy = props['aria-describedby'];

  const editorProps = useMemo(
    () => ({
      attributes: {
        role: 'textbox',
        'aria-multiline': 'true',
        'aria-keyshortcuts': 'Alt+F10',
        'aria-label': label,
        class: className,
        ...(id && { id }),
        ...(isInvalid && { 'aria-invalid': 'true' }),
        ...(isRequired && { 'aria-required': 'true' }),
        ...(describedBy && { 'aria-describedby': describedBy }),
        ...extra,
      },
      // True keeps the key from the editor, but not from the browser.
      handleDOMEvents: { keydown: leavesField },
      handleKeyDown: ({ dom }: Editor['view'], event: KeyboardEvent) =>
        event.altKey && event.key === 'F10' && focusToolbar(dom),
    }),
    [className, describedBy, extra, id, isInvalid, isRequired, label],
  );

  const editor = useEditor({
    content,
    editorProps,
    extensions,
    onBlur,
    onUpdate(update) {
      const html = readHtml(update.editor);
      if (html !== value) onChange(html);
    },
  });

  // Only a text from elsewhere replaces what stands here.
  const lastValue = useRef(value);
  useEffect(() => {
    if (lastValue.current === value) return;
    lastValue.current = value;
    if (readHtml(editor) !== normalizeEmptyEditorHtml(value)) {
      editor.commands.setContent(value, { emitUpdate: false });
    }
  }, [editor, value]);

  useImperativeHandle(ref, () => ({ focus: () => focusAtStart(editor) }), [editor]);
  return editor;
}

/** Within a list the tab key indents an entry only from its start: whoever has written it goes on to the next field. */
const leavesField = ({ state }: Editor['view'], { key }: KeyboardEvent) =>
  key === 'Tab' && state.selection.$from.parentOffset > 0;

const readHtml = (editor: Editor) => normalizeEmptyEditorHtml(editor.getHTML());

export function focusAtStart(editor: Editor) {
  editor.commands.setTextSelection(0);
  editor.view.focus();
}
