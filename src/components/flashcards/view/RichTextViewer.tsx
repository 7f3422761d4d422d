import { EditorContent, useEditor } from '@tiptap/react';
import {
  FLASHCARD_SECTION_EXTENSIONS,
  FlashcardCover,
  type FlashcardCoverDisplay,
  type FlashcardDocument,
} from '@veltrana/rich-text/extensions';
import { useEffect, useMemo, useRef } from 'react';

import { joinReferencesInHtml } from '@/lib/content/statuteReferences';

import { clozeViewer } from './clozeViewer';

type RichTextViewerProps = {
  content: FlashcardDocument;
  /** Without it, covered text looks like any other. */
  covers?: FlashcardCoverDisplay;
  showClozeContent?: boolean;
};

/** One text of a card to be read, with sections to open and covers to lift. Lists show previews instead. */
export function RichTextViewer({ content: text, covers, showClozeContent = false }: RichTextViewerProps) {
  const content = useMemo(() => joinReferencesInHtml(text), [text]);
  const editor = useEditor(
    {
      content,
      editable: false,
      editorProps: { attributes: { role: 'group' } }, // nobody writes here
      extensions: [
        ...FLASHCARD_SECTION_EXTENSIONS,
        ...(covers ? [FlashcardCover.configure({ display: covers })] : []),
        clozeViewer.configure({ isCensored: !showClozeContent }),
      ],
    },
    [covers, showClozeContent],
  );

  // Only a new text replaces the old one: what somebody has uncovered or opened stays so.
  const shown = useRef({ content, editor });
  useEffect(() => {
    const isOutdated = shown.current.editor === editor && shown.current.content !== content;
    shown.current = { content, editor };
    // Its successor, which shows covers or gaps in another way, begins with the new text.
    if (isOutdated && !editor.isDestroyed) editor.commands.setContent(content, { emitUpdate: false });
  }, [content, editor]);

  return <EditorContent editor={editor} />;
}
