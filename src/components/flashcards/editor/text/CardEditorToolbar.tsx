/*
 * Builds the two tool rows that stand above a card's text, a full one and a compact one. Plain
 * formats are data: a tool entry says how to tell that its format is on and which step to add to a
 * command chain, and one component draws a whole group of them. The pressed and disabled states
 * are read from the editor through useEditorState, so they follow the cursor. A press mostly goes
 * the other way through commandIn, which puts the focus back into the text and opens the chain
 * that the tool extends and runs.
 */
import type { Editor } from '@tiptap/core';
import { useEditorState } from '@tiptap/react';
import { Separator } from '@veltrana/design-system/separator';
import { isFlashcardCoverActive } from '@veltrana/rich-text/extensions';
import type { FlashcardType } from '@veltrana/shared/flashcards/content';
import {
  Bold,
  EyeOff,
  Group,
  Heading1,
  Heading2,
  Heading3,
  Italic,
  List,
  ListCollapse,
  ListOrdered,
  type LucideIcon,
  Strikethrough,
  TextAlignCenter,
  TextAlignStart,
  TextCursorInput,
  Underline,
  Unlink,
} from 'lucide-react';
import type { MouseEvent } from 'react';

import { findClozeRuns } from './clozeDelete';
import { commandIn, EditorToolbar, EditorToolbarButton, EditorToolbarToggle } from './EditorToolbar';
import { ImageInsertButton } from './ImageInsertButton';
import { LinkButton } from './LinkButton';
import { TextColorControls } from './TextColorControls';

type CardEditorToolbarProps = {
  editor: Editor;
  /**
   * Decides only about the colour tools here, which a 'problem' card goes without.
   */
  type: FlashcardType;
  /**
   * Has to agree with the extensions of the editor: CardTextEditor adds clozeDelete under the same
   * condition, and the gap tools call its commands.
   */
  hasClozes: boolean;
  hasSections: boolean;
};

export function CardEditorToolbar({ editor, hasClozes, hasSections, type }: CardEditorToolbarProps) {
  return (
    <EditorToolbar editor={editor}>
      {hasClozes && ( // in sight on phones as well: without a gap there is no card
        <>
          <ClozeTools editor={editor} />
          <Divider />
        </>
      )}
      {type !== 'problem' && (
        <>
          <TextColorControls editor={editor} />
          <Divider />
        </>
      )}
      <FormatTools editor={editor} tools={MARKS} />
      <Divider />
      <FormatTools editor={editor} tools={HEADINGS} />
      <Divider />
      <FormatTools editor={editor} tools={ALIGNMENTS} />
      <Divider />
      <FormatTools editor={editor} tools={LISTS} />
      <Divider />
      <LinkTools editor={editor} />
      <Divider />
      {hasSections && (
        <>
          <CoverToggle editor={editor} />
          <SectionInsertButton editor={editor} />
          <Divider />
        </>
      )}
      <ImageInsertButton editor={editor} />
    </EditorToolbar>
  );
}

/**
 * Offers neither alignment nor pictures, because the compact editor is built without the textAlign
 * and image extensions that those tools need. A tool added here needs its extension in
 * buildCompactExtensions too.
 */
export function CompactEditorToolbar({ editor }: { editor: Editor }) {
  return (
    <EditorToolbar editor={editor}>
      <TextColorControls editor={editor} />
      <Divider />
      <FormatTools editor={editor} tools={MARKS} />
      <Divider />
      <FormatTools editor={editor} tools={HEADINGS} />
      <Divider />
      <FormatTools editor={editor} tools={LISTS} />
      <Divider />
      <LinkTools editor={editor} />
    </EditorToolbar>
  );
}

// ————— Formats —————

type FormatTool = {
  title: string;
  icon: LucideIcon;
  /**
   * Runs inside a state selector whenever the editor is looked at again, so it may only read.
   */
  isActive: (editor: Editor) => boolean;
  /**
   * Gets a chain that has already focused the text and gives it back with one more step.
   * FormatTools calls run(), so an entry that ran the chain itself would apply its step too early.
   */
  toggle: (text: ReturnType<typeof commandIn>) => ReturnType<typeof commandIn>;
};

const MARKS: readonly FormatTool[] = [
  {
    title: 'Fett',
    icon: Bold,
    isActive: (editor) => editor.isActive('bold'),
    toggle: (text) => text.toggleBold(),
  },
  {
    title: 'Kursiv',
    icon: Italic,
    isActive: (editor) => editor.isActive('italic'),
    toggle: (text) => text.toggleItalic(),
  },
  {
    title: 'Unterstrichen',
    icon: Underline,
    isActive: (editor) => editor.isActive('underline'),
    toggle: (text) => text.toggleUnderline(),
  },
  {
    title: 'Durchgestrichen',
    icon: Strikethrough,
    isActive: (editor) => editor.isActive('strike'),
    toggle: (text) => text.toggleStrike(),
  },
];

/**
 * The level comes from the place in the list: index 0 gives level 1, index 2 gives level 3.
 * Reordering the icons would therefore pair them with the wrong headings.
 */
const HEADINGS = ([Heading1, Heading2, Heading3] as const).map((icon, index): FormatTool => {
  const level = (index + 1) as 1 | 2 | 3;
  return {
    title: `Überschrift ${level}`,
    icon,
    isActive: (editor) => editor.isActive('heading', { level }),
    toggle: (text) => text.toggleHeading({ level }),
  };
});

/**
 * These set a value instead of toggling it, so pressing the active alignment again leaves it as it
 * is. Without a node name, isActive asks for the attribute alone, which covers headings as well as
 * paragraphs.
 */
const ALIGNMENTS: readonly FormatTool[] = [
  {
    title: 'Linksbündig',
    icon: TextAlignStart,
    isActive: (editor) => editor.isActive({ textAlign: 'left' }),
    toggle: (text) => text.setTextAlign('left'),
  },
  {
    title: 'Zentriert',
    icon: TextAlignCenter,
    isActive: (editor) => editor.isActive({ textAlign: 'center' }),
    toggle: (text) => text.setTextAlign('center'),
  },
];

const LISTS: readonly FormatTool[] = [
  {
    title: 'Aufzählung',
    icon: List,
    isActive: (editor) => editor.isActive('bulletList'),
    toggle: (text) => text.toggleBulletList(),
  },
  {
    title: 'Nummerierte Liste',
    icon: ListOrdered,
    isActive: (editor) => editor.isActive('orderedList'),
    toggle: (text) => text.toggleOrderedList(),
  },
];

function FormatTools({ editor, tools }: { editor: Editor; tools: readonly FormatTool[] }) {
  // One boolean for each tool, in the order of the list: active[index] below belongs to
  // tools[index], so nothing may be filtered or sorted in between.
  const active = useEditorState({
    editor,
    selector: (snapshot) => tools.map(({ isActive }) => isActive(snapshot.editor)),
  });
  return tools.map(({ icon: Icon, title, toggle }, index) => (
    <EditorToolbarToggle
      key={title}
      title={title}
      pressed={active[index]}
      onClick={() => toggle(commandIn(editor)).run()}
    >
      <Icon />
    </EditorToolbarToggle>
  ));
}

function LinkTools({ editor }: { editor: Editor }) {
  // Lights up the remove button while the cursor is in a link, which shows that there is something
  // to remove.
  const isLink = useEditorState({ editor, selector: (snapshot) => snapshot.editor.isActive('link') });
  return (
    <>
      <LinkButton editor={editor} />
      <EditorToolbarToggle
        title="Link entfernen"
        pressed={isLink}
        onClick={() => commandIn(editor).unsetLink().run()}
      >
        <Unlink />
      </EditorToolbarToggle>
    </>
  );
}

// ————— What only cards know —————

function ClozeTools({ editor }: { editor: Editor }) {
  const isGap = useEditorState({ editor, selector: (snapshot) => snapshot.editor.isActive('clozeDelete') });

  // One button with two jobs, chosen by where the cursor is: inside a gap it hands over to
  // toggleClozeSelection, elsewhere it makes a new gap from the selection.
  function makeOrMarkGap() {
    const text = commandIn(editor);
    if (isGap) return text.toggleClozeSelection().run();
    const indices = findClozeRuns(editor.state.doc).map(({ mark }) => Number(mark.attrs.index));
    // The new gap gets a number above the highest in the text: with gaps 1 and 3 it becomes 4, and
    // the free 2 is not reused. The 0 covers a text without gaps, where Math.max() alone would
    // give -Infinity; the first gap becomes 1.
    return text.setClozeDelete({ index: Math.max(0, ...indices) + 1 }).run();
  }

  // Grouping is an action and not a state, so its toggle is never shown as pressed.
  return (
    <>
      <EditorToolbarToggle title="Lückentext erstellen/auswählen" pressed={isGap} onClick={makeOrMarkGap}>
        <TextCursorInput />
      </EditorToolbarToggle>
      <EditorToolbarToggle
        title="Ausgewählte Lückentexte gruppieren"
        pressed={false}
        onClick={() => commandIn(editor).groupSelectedClozes().run()}
      >
        <Group />
      </EditorToolbarToggle>
    </>
  );
}

function CoverToggle({ editor }: { editor: Editor }) {
  const { canCover, isCovered } = useEditorState({
    editor,
    // can() only tries the command and leaves the text unchanged, which makes it fit for a
    // selector. Whether a cover is on is a separate question, answered from the editor state.
    selector: (snapshot) => ({
      canCover: snapshot.editor.can().toggleFlashcardCover(),
      isCovered: isFlashcardCoverActive(snapshot.editor.state),
    }),
  });
  return (
    <EditorToolbarToggle
      title={canCover ? 'Verdecken' : 'Verdecken (erst Text markieren)'}
      disabled={!canCover}
      pressed={isCovered}
      onClick={() => commandIn(editor).toggleFlashcardCover().run()}
    >
      <EyeOff />
    </EditorToolbarToggle>
  );
}

function SectionInsertButton({ editor }: { editor: Editor }) {
  const canInsert = useEditorState({
    editor,
    selector: (snapshot) => snapshot.editor.can().insertFlashcardSection(),
  });
  return (
    <EditorToolbarButton
      title={canInsert ? 'Aufklappbereich' : 'Aufklappbereich (nicht in einem Aufklappbereich)'}
      disabled={!canInsert}
      onMouseDown={(event: MouseEvent) => event.preventDefault()}
      onClick={() => editor.commands.insertFlashcardSection()} // its title takes the focus
    >
      <ListCollapse />
    </EditorToolbarButton>
  );
}

function Divider() {
  // The variant is the separator's own, whose full height it replaces.
  return (
    <Separator orientation="vertical" className="mx-1 h-5 shrink-0 data-[orientation=vertical]:self-center" />
  );
}
