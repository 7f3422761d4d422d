import type { Extensions } from '@tiptap/core';
import { EditorContent } from '@tiptap/react';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { BASE_RICHTEXT_EXTENSIONS, FLASHCARD_EDITOR_EXTENSIONS } from '@veltrana/rich-text/extensions';
import type { FlashcardType } from '@veltrana/shared/flashcards/content';
import { useEffect, useMemo, useRef } from 'react';

import { FLASHCARD_TYPE_TABLE } from '@/lib/flashcards/cardTypes';

import { ErrorBoundary } from '../../../errors/ErrorBoundary';
import { CardEditorToolbar } from './CardEditorToolbar';
import { clozeDelete } from './clozeDelete';
import { reIndexClozeDeletions } from './reIndexClozeDeletions';
import { type CardTextProps, focusAtStart, useCardTextEditor } from './useCardTextEditor';

type CardTextEditorProps = CardTextProps & {
  /** Of the card. With the field it tells what the text may hold. */
  type: FlashcardType;
  fieldName?: 'clozeDeletion' | 'opinionContent' | 'additionalInfo';
  ariaLabel?: string;
};

/** The field for a text of a card, with its tools always above it. */
export function CardTextEditor(props: CardTextEditorProps) {
  return (
    <ErrorBoundary name="editor">
      <Editor {...props} />
    </ErrorBoundary>
  );
}

function Editor({ ariaLabel, autofocus = false, fieldName, type, ...props }: CardTextEditorProps) {
  const { placeholder } = props;
  const hasSections = usesFlashcardSections(type, fieldName);
  const hasClozes = type === 'clozeDeletion' && fieldName === 'clozeDeletion';
  const editor = useCardTextEditor(
    hasClozes ? CLOZE_EXTENSIONS : hasSections ? FLASHCARD_EDITOR_EXTENSIONS : BASE_RICHTEXT_EXTENSIONS,
    {
      // With room for its name and tools, and for what is wrong with it.
      className: 'typeset min-h-37.5 scroll-mt-20 scroll-mb-10 px-3 py-2.5 outline-none',
      label: ariaLabel ?? placeholder ?? 'Texteditor',
      extra: useMemo(() => (placeholder ? { 'data-placeholder': placeholder } : undefined), [placeholder]),
    },
    props,
  );

  const tools = useRef<HTMLDivElement>(null);
  useEffect(() => {
    if (!autofocus) return;
    // By then the dialog around it has chosen what has the focus.
    queueMicrotask(() => {
      if (editor.isDestroyed) return;
      focusAtStart(editor);
      // The card before was saved from far below. Where not all has room, the beginning counts.
      for (const part of [editor.view.dom, tools.current]) part?.scrollIntoView({ block: 'nearest' });
    });
  }, [autofocus, editor]);

  return (
    <div
      data-slot="card-text-editor"
      className={mergeClassNames(
        EDITOR_FRAME_CLASSES,
        'flex min-h-62.5 flex-col',
        props['aria-invalid'] && 'border-destructive hover:border-destructive',
      )}
    >
      <div ref={tools} className="bg-muted scroll-mt-8 rounded-t-md border-b">
        <CardEditorToolbar editor={editor} type={type} hasClozes={hasClozes} hasSections={hasSections} />
      </div>
      <EditorContent editor={editor} className="flex flex-1 flex-col *:flex-1" />
    </div>
  );
}

export const EDITOR_FRAME_CLASSES = mergeClassNames(
  'min-w-0 rounded-md border border-input bg-background transition-colors hover:border-input-hover',
  'has-[[contenteditable]:focus]:border-focus has-[[contenteditable]:focus]:ring',
  'has-[[contenteditable]:focus]:ring-focus',
);

const CLOZE_EXTENSIONS: Extensions = [...BASE_RICHTEXT_EXTENSIONS, clozeDelete, reIndexClozeDeletions];

function usesFlashcardSections(type: FlashcardType, fieldName?: string) {
  const { hasSections } = FLASHCARD_TYPE_TABLE[type];
  return hasSections === true || hasSections === fieldName;
}
