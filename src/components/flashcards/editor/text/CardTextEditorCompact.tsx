import type { Extensions } from '@tiptap/core';
import { EditorContent } from '@tiptap/react';
import { SafeHtmlDiv } from '@veltrana/design-system/SafeHtml';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { BASE_RICHTEXT_EXTENSIONS } from '@veltrana/rich-text/extensions';
import { useSanitizedRichText } from '@veltrana/rich-text/useSanitizedRichText';
import {
  type FocusEvent,
  type MouseEvent,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { flushSync } from 'react-dom';

import { pressEnd } from '@/utils/pressEnd';

import { ErrorBoundary } from '../../../errors/ErrorBoundary';
import { CompactEditorToolbar } from './CardEditorToolbar';
import { EDITOR_FRAME_CLASSES } from './CardTextEditor';
import { EDITOR_POPOVER_ATTRIBUTE } from './editorAttributes';
import { type CardTextProps, focusAtStart, useCardTextEditor } from './useCardTextEditor';

type CardTextEditorCompactProps = CardTextProps & { variant: 'stepTitle' | 'annotation' };

/**
 * A slim field, of which a long schema has hundreds. Until somebody writes in it, it only shows its text: an editor for
 * each would keep the card from opening.
 */
export function CardTextEditorCompact({ variant, ...props }: CardTextEditorCompactProps) {
  const [opened, setOpened] = useState<Opened | null>(props.autofocus ? {} : null);
  const openNow = (how: Opened) => flushSync(() => setOpened(how)); // the key or press that opens it goes on in the text

  return (
    <div
      data-slot="card-text-editor"
      className={mergeClassNames(
        EDITOR_FRAME_CLASSES,
        'flex-1',
        variant === 'annotation' && 'bg-background/60',
        props['aria-invalid'] && 'border-destructive hover:border-destructive',
      )}
    >
      <ErrorBoundary name="editor">
        {opened ? <Editor {...props} opened={opened} /> : <ClosedEditor {...props} onOpen={openNow} />}
      </ErrorBoundary>
    </div>
  );
}

/** Where the pointer was; the start of the text without one. */
type Opened = { at?: { left: number; top: number } };

const TEXT_CLASSES = 'typeset min-h-9 px-2.5 py-1.5 text-sm outline-none';

function ClosedEditor({
  onOpen,
  placeholder = '',
  ref,
  value,
  ...props
}: CardTextProps & { onOpen: (opened: Opened) => void }) {
  const html = useSanitizedRichText(value);
  useImperativeHandle(ref, () => ({ focus: () => onOpen({}) }));

  function openAtPointer(event: MouseEvent) {
    if (event.button !== 0) return;
    event.preventDefault(); // or the page would take the focus back from the editor
    onOpen({ at: { left: event.clientX, top: event.clientY } });
  }

  return (
    <div
      id={props.id}
      role="textbox"
      tabIndex={0}
      aria-multiline
      aria-label={placeholder || 'Texteditor'}
      aria-invalid={props['aria-invalid']}
      aria-describedby={props['aria-describedby']}
      className="cursor-text"
      onFocus={() => onOpen({})}
      onMouseDown={openAtPointer}
    >
      {value === '' ? (
        <div className={mergeClassNames(TEXT_CLASSES, 'text-placeholder')}>
          <p aria-hidden>{placeholder}</p>
        </div>
      ) : (
        // Its links are no stops for the tab key, and a press on one is a press on the text.
        <SafeHtmlDiv html={withoutTabStops(html)} className={TEXT_CLASSES} />
      )}
    </div>
  );
}

const withoutTabStops = (safeHtml: string) => safeHtml.replaceAll('<a ', '<a tabindex="-1" ');

function Editor({ opened, ...props }: CardTextProps & { opened: Opened }) {
  const { placeholder = '' } = props;
  const [extensions] = useState(() => buildCompactExtensions(placeholder));
  const editor = useCardTextEditor(
    extensions,
    { className: TEXT_CLASSES, label: placeholder || 'Texteditor' },
    props,
  );

  useLayoutEffect(() => {
    if (editor.isDestroyed) return; // it was made for a frame that took long: the next one is on its way
    const position = opened.at && editor.view.posAtCoords(opened.at)?.pos;
    focusAtStart(editor);
    if (position !== undefined) editor.commands.setTextSelection(position);
  }, [editor, opened]);

  // The tools come and go when the mouse button is up again: until then nothing may move away from under it.
  const [hasFocus, setHasFocus] = useState(false);
  const isInUse = useRef(false);
  function follow(next: boolean) {
    isInUse.current = next;
    void pressEnd().then(() => setHasFocus(isInUse.current));
  }
  function leave({ currentTarget, relatedTarget }: FocusEvent) {
    const isStillInside =
      relatedTarget instanceof Element &&
      (currentTarget.contains(relatedTarget) || relatedTarget.closest(`[${EDITOR_POPOVER_ATTRIBUTE}]`));
    if (!isStillInside) follow(false);
  }

  return (
    <div onFocus={() => follow(true)} onBlur={leave}>
      {hasFocus && (
        <div className="bg-muted rounded-t-md border-b">
          <CompactEditorToolbar editor={editor} />
        </div>
      )}
      <EditorContent editor={editor} />
    </div>
  );
}

/** Titles and notes hold no pictures, and stand where their step stands. */
function buildCompactExtensions(placeholder: string): Extensions {
  return BASE_RICHTEXT_EXTENSIONS.flatMap((extension) => {
    switch (extension.name) {
      case 'image':
      case 'textAlign':
        return [];
      case 'placeholder':
        return extension.configure({ placeholder });
      case 'starterKit':
        return extension.configure({
          blockquote: false,
          codeBlock: false,
          heading: { levels: [1, 2, 3] },
          horizontalRule: false,
        });
      default:
        return extension;
    }
  });
}
