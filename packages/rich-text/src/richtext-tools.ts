/*
 * Describes the toolbar as data and connects it to a Tiptap editor. The values in the tool tables
 * are the editor's own names for marks, nodes and alignments, so `readToolbarState` can ask about
 * the same strings that the actions of `createToolbarActions` accept. Presets say what a place
 * offers, but neither function consults them: state and actions are the same for every preset. The
 * state is a snapshot and has to be read again after the editor changes.
 */
import type { Editor } from '@tiptap/core';
import { redoDepth, undoDepth } from '@tiptap/pm/history';
import {
  Bold,
  Italic,
  List,
  ListOrdered,
  type LucideIcon,
  Strikethrough,
  TextAlignCenter,
  TextAlignEnd,
  TextAlignJustify,
  TextAlignStart,
  TextQuote,
  Underline,
} from 'lucide-react';

export type RichtextEditorPreset = {
  alignments: readonly RichtextAlignment[];
  clearFormatting: boolean;
  colors: boolean;
  headings: readonly RichtextHeadingLevel[];
  horizontalRule: boolean;
  linking: boolean;
};

/**
 * Derived from the table, so a new row there widens this type and with it what a preset may list.
 */
export type RichtextAlignment = (typeof RICHTEXT_ALIGNMENT_TOOLS)[number]['value'];
/**
 * Follows `HEADING_LEVELS`, which presets, state and actions share.
 */
export type RichtextHeadingLevel = (typeof HEADING_LEVELS)[number];

export type RichtextTool<Value extends string = string> = {
  icon: LucideIcon;
  label: string;
  value: Value;
  /** Moves into the menu where the toolbar is narrow. */
  isRare?: boolean;
};

/**
 * `as const` keeps the values as literals, from which `toggleMark` takes its parameter type;
 * `satisfies` still checks every row.
 */
export const RICHTEXT_MARK_TOOLS = [
  { icon: Bold, label: 'Fett', value: 'bold' },
  { icon: Italic, label: 'Kursiv', value: 'italic' },
  { icon: Underline, label: 'Unterstrichen', value: 'underline' },
  { icon: Strikethrough, label: 'Durchgestrichen', value: 'strike', isRare: true },
] as const satisfies RichtextTool[];

/**
 * These are node names. A new row also needs a branch in `toggleBlock`, whose last `else` takes
 * whatever is not named before it.
 */
export const RICHTEXT_BLOCK_TOOLS = [
  { icon: List, label: 'Aufzählung', value: 'bulletList' },
  { icon: ListOrdered, label: 'Nummerierte Liste', value: 'orderedList' },
  { icon: TextQuote, label: 'Zitat', value: 'blockquote' },
] as const satisfies RichtextTool[];

/**
 * `readToolbarState` takes the first row that is active and falls back to "left" when none is.
 */
export const RICHTEXT_ALIGNMENT_TOOLS = [
  { icon: TextAlignStart, label: 'Linksbündig', value: 'left' },
  { icon: TextAlignCenter, label: 'Zentriert', value: 'center' },
  { icon: TextAlignEnd, label: 'Rechtsbündig', value: 'right' },
  { icon: TextAlignJustify, label: 'Blocksatz', value: 'justify' },
] as const satisfies RichtextTool[];

const HEADING_LEVELS = [1, 2, 3, 4, 5] as const;

/**
 * Takes the `heading` of the toolbar state, which is "paragraph" or a digit: "2" becomes
 * "Überschrift 2".
 */
export const headingLabel = (heading: string) =>
  heading === 'paragraph' ? 'Absatz' : `Überschrift ${heading}`;

export type RichtextSwatch = { label: string; value: string };

export const RICHTEXT_TEXT_COLORS: readonly RichtextSwatch[] = [
  { label: 'Schwarz', value: '#000000' },
  { label: 'Rot', value: '#F03E3E' },
  { label: 'Blau', value: '#1098AD' },
  { label: 'Grün', value: '#37B24D' },
  { label: 'Orange', value: '#F59F00' },
];

export const RICHTEXT_HIGHLIGHT_COLORS: readonly RichtextSwatch[] = [
  { label: 'Gelb', value: '#ffff00' },
  { label: 'Grün', value: '#00ff00' },
  { label: 'Pink', value: '#ffc0cb' },
  { label: 'Hellgelb', value: '#fff3bf' },
  { label: 'Hellblau', value: '#bae6fd' },
];

/**
 * Comments and the forum share this one object, so a change here reaches both. It has to stand
 * above the presets, which read it while the module loads.
 */
const FORUM_PRESET: RichtextEditorPreset = {
  alignments: [],
  clearFormatting: false,
  colors: false,
  headings: [],
  horizontalRule: false,
  linking: true,
};

/** What the toolbar offers, by the place that is written in. */
export const RICHTEXT_EDITOR_PRESETS = {
  comment: FORUM_PRESET,
  document: {
    alignments: ['left', 'center', 'right', 'justify'],
    clearFormatting: true,
    colors: true,
    headings: HEADING_LEVELS,
    horizontalRule: false,
    linking: true,
  },
  forum: FORUM_PRESET,
  solution: {
    alignments: ['left', 'center', 'right'],
    clearFormatting: true,
    colors: false,
    headings: [1, 2, 3],
    horizontalRule: true,
    linking: false,
  },
} satisfies Record<string, RichtextEditorPreset>;

export type RichtextToolbarState = ReturnType<typeof readToolbarState>;

/** What the toolbar shows about the place where the caret is. */
export function readToolbarState(editor: Editor) {
  // Blocks can be nested, so a list within a quotation makes both active; that is why `blocks` and
  // `marks` are arrays.
  const isActive = ({ value }: { value: string }) => editor.isActive(value);
  // Undefined when no listed level is active, which the state reports as "paragraph".
  const level = HEADING_LEVELS.find((heading) => editor.isActive('heading', { level: heading }));

  return {
    alignment:
      RICHTEXT_ALIGNMENT_TOOLS.find(({ value }) => editor.isActive({ textAlign: value }))?.value ?? 'left',
    blocks: RICHTEXT_BLOCK_TOOLS.filter(isActive).map(({ value }) => value),
    canRedo: redoDepth(editor.state) > 0,
    canUndo: undoDepth(editor.state) > 0,
    heading: level === undefined ? 'paragraph' : String(level),
    highlightColor: readColor(editor, 'highlight'),
    isLink: editor.isActive('link'),
    marks: RICHTEXT_MARK_TOOLS.filter(isActive).map(({ value }) => value),
    textColor: readColor(editor, 'textStyle'),
  };
}

/**
 * Without the mark there is no `color`, and a mark without a colour may hold null; both become the
 * empty string.
 */
function readColor(editor: Editor, mark: string) {
  const { color }: { color?: string | null } = editor.getAttributes(mark);
  return color ?? '';
}

export type RichtextToolbarActions = ReturnType<typeof createToolbarActions>;

/** What the toolbar does with the selection; writing goes on in the text afterwards. */
export function createToolbarActions(editor: Editor) {
  // A function, because a chain works on the state it was started from: each action needs a fresh
  // one. Focus comes first, so that typing can go on after a click on the toolbar.
  const text = () => editor.chain().focus();

  return {
    addHorizontalRule: () => text().setHorizontalRule().run(),
    align: (alignment: string) => text().setTextAlign(alignment).run(),
    // Takes away marks only; headings, lists and alignment stay.
    clearFormatting: () => text().unsetAllMarks().run(),
    redo: () => text().redo().run(),
    // The selection is first widened to the whole link, so a caret anywhere inside it is enough.
    removeLink: () => text().extendMarkRange('link').unsetLink().run(),
    setHeading: (heading: string) => {
      // Turns the string back into a typed level: "2" gives 2. "paragraph", like any string that
      // is no listed level, finds nothing and makes a paragraph.
      const level = HEADING_LEVELS.find((candidate) => String(candidate) === heading);
      if (level === undefined) text().setParagraph().run();
      else text().setHeading({ level }).run();
    },
    toggleBlock: (block: (typeof RICHTEXT_BLOCK_TOOLS)[number]['value']) => {
      if (block === 'blockquote') text().toggleBlockquote().run();
      else if (block === 'bulletList') text().toggleBulletList().run();
      else text().toggleOrderedList().run();
    },
    toggleMark: (mark: (typeof RICHTEXT_MARK_TOOLS)[number]['value']) => text().toggleMark(mark).run(),
    undo: () => text().undo().run(),
  };
}
