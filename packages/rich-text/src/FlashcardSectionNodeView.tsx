import { Selection } from '@tiptap/pm/state';
import { NodeViewContent, NodeViewWrapper, type ReactNodeViewProps } from '@tiptap/react';
import { isComposing } from '@veltrana/utils/isComposing';
import { type KeyboardEvent, type MouseEvent, useEffect, useRef, useState } from 'react';

import { DisclosureBlock } from './DisclosureBlock';
import { DisclosureEditorBlock } from './DisclosureEditorBlock';

/** Always open where it is written, folded away where it is read. */
export function FlashcardSectionNodeView(props: ReactNodeViewProps) {
  return props.editor.isEditable ? (
    <FlashcardSectionEditor {...props} />
  ) : (
    <FlashcardSectionView {...props} />
  );
}

function FlashcardSectionEditor({
  deleteNode,
  editor,
  getPos,
  node,
  selected,
  updateAttributes,
}: ReactNodeViewProps) {
  const [title, setTitle] = useTyped(String(node.attrs.title));
  const titleInput = useRef<HTMLInputElement>(null);

  useEffect(() => {
    const { flashcardSection: added } = editor.storage;
    if (added.pendingTitleFocus === null || added.pendingTitleFocus !== getPos()) return;

    const frame = requestAnimationFrame(() => {
      if (added.pendingTitleFocus !== getPos()) return;
      added.pendingTitleFocus = null;
      titleInput.current?.focus({ preventScroll: true });
    });
    return () => cancelAnimationFrame(frame);
  }, [editor, getPos]);

  function goToContent(event: KeyboardEvent) {
    const isEnter = event.key === 'Enter' && !isComposing(event.nativeEvent);
    const position = getPos();
    if (position === undefined || (!isEnter && event.key !== 'ArrowDown')) return;

    event.preventDefault();
    editor.view.dispatch(
      editor.state.tr.setSelection(Selection.near(editor.state.doc.resolve(position + 1))),
    );
    editor.view.focus();
  }

  return (
    <NodeViewWrapper data-flashcard-section-editor="" className="my-4">
      <DisclosureEditorBlock
        selected={selected}
        onRemove={() => {
          deleteNode();
          editor.view.focus();
        }}
        titleInputProps={{
          ref: titleInput,
          value: title,
          onChange: ({ target }) => {
            setTitle(target.value);
            updateAttributes({ title: target.value });
          },
          onKeyDown: goToContent,
        }}
      >
        <NodeViewContent />
      </DisclosureEditorBlock>
    </NodeViewWrapper>
  );
}

/**
 * What is in a field, until the document says otherwise. The document's answer comes too late to be the field's
 * own value: the caret would jump to the end.
 */
function useTyped(stored: string) {
  const [typed, setTyped] = useState(stored);
  const [known, setKnown] = useState(stored);
  if (stored !== known) {
    setKnown(stored);
    setTyped(stored);
  }
  return [typed, setTyped] as const;
}

function FlashcardSectionView({ node }: ReactNodeViewProps) {
  return (
    <NodeViewWrapper data-flashcard-section-view="" className="my-4">
      <DisclosureBlock
        title={String(node.attrs.title)}
        triggerProps={{ onClick: leaveNoFocus, onMouseDown: (event) => event.preventDefault() }}
      >
        <NodeViewContent />
      </DisclosureBlock>
    </NodeViewWrapper>
  );
}

/** A press with a pointer leaves no focus ring behind; a key's click counts no clicks. */
function leaveNoFocus({ detail }: MouseEvent) {
  const focused = document.activeElement;
  if (detail > 0 && focused instanceof HTMLElement && focused.matches('[data-slot="disclosure-trigger"]')) {
    focused.blur();
  }
}
