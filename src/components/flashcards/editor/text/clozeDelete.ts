import { Mark } from '@tiptap/core';
import type { Mark as ProseMirrorMark, Node } from '@tiptap/pm/model';
import { type EditorState, Plugin, PluginKey, TextSelection, type Transaction } from '@tiptap/pm/state';
import type { EditorView } from '@tiptap/pm/view';
import { CLOZE_ATTRIBUTES, CLOZE_CLASSES } from '@veltrana/shared/flashcards/cloze';

import { clozeIndex } from '../../view/clozeIndex';

declare module '@tiptap/core' {
  interface Commands<ReturnType> {
    clozeDelete: {
      /** Makes a gap of what is selected, or an empty one to write in. */
      setClozeDelete: (attributes: { index: number }) => ReturnType;
      /** Marks the touched gaps for grouping, or takes the mark off. */
      toggleClozeSelection: () => ReturnType;
      /** Makes all marked gaps one gap with several places. */
      groupSelectedClozes: () => ReturnType;
    };
  }
}

const NAME = 'clozeDelete';
const BADGE_WIDTH = 28; // px

/** A gap of a cloze text, shown as a pill with its number. */
export const clozeDelete = Mark.create({
  name: NAME,
  priority: 1100, // around every other mark, so that a gap is one piece

  addAttributes: () => ({
    index: clozeIndex,
    selected: {
      default: false,
      parseHTML: (element) => element.getAttribute(CLOZE_ATTRIBUTES.SELECTED) === 'true',
      renderHTML: ({ selected }) => ({ [CLOZE_ATTRIBUTES.SELECTED]: String(selected) }),
    },
  }),
  parseHTML: () => [{ tag: `span[${CLOZE_ATTRIBUTES.INDEX}]` }],
  renderHTML: ({ HTMLAttributes }) => [
    'span',
    { ...HTMLAttributes, class: `group ${CLOZE_CLASSES.BASE}` },
    0,
  ],

  addCommands: () => ({
    setClozeDelete:
      ({ index }) =>
      ({ dispatch, state, tr }) => {
        if (dispatch) addGap(tr, state.schema.marks[NAME]!.create({ index }));
        return true;
      },

    toggleClozeSelection:
      () =>
      ({ dispatch, tr }) => {
        const { empty, from, to } = tr.selection;
        const runs = empty ? [] : findClozeRuns(tr.doc, from, to);
        if (runs.length === 0) return false;
        const selected = !runs.some(({ mark }) => mark.attrs.selected);
        if (dispatch) for (const run of runs) changeRun(tr, run, { selected });
        return true;
      },

    groupSelectedClozes:
      () =>
      ({ dispatch, tr }) => {
        const runs = findClozeRuns(tr.doc).filter(({ mark }) => mark.attrs.selected);
        if (runs.length === 0) return false;
        const index = Math.min(...runs.map(({ mark }) => Number(mark.attrs.index)));
        if (dispatch) for (const run of runs) changeRun(tr, run, { index, selected: false });
        return true;
      },
  }),

  addProseMirrorPlugins: () => [
    new Plugin({ key: new PluginKey('cloze-click'), props: { handleClick: toggleByBadge } }),
    new Plugin({ key: new PluginKey('cloze-space-after'), appendTransaction: keepSpaceAfterGaps }),
  ],
});

export type ClozeRun = { from: number; to: number; mark: ProseMirrorMark };

/** Every piece of text in a gap; a gap that is partly bold has several. */
export function findClozeRuns(doc: Node, from = 0, to = doc.content.size): ClozeRun[] {
  const runs: ClozeRun[] = [];
  doc.nodesBetween(from, to, (node, position) => {
    const mark = node.isText && node.marks.find(({ type }) => type.name === NAME);
    if (mark) runs.push({ from: position, to: position + node.nodeSize, mark });
  });
  return runs;
}

export function changeRun(tr: Transaction, { from, mark, to }: ClozeRun, attributes: object) {
  tr.addMark(from, to, mark.type.create({ ...mark.attrs, ...attributes }));
}

function addGap(tr: Transaction, mark: ProseMirrorMark) {
  const { schema } = mark.type;
  const space = schema.text(' ');
  const { $from, $to, empty } = tr.selection;
  const selected = empty ? tr.selection : TextSelection.between($from, $to); // everything may be selected
  let { from, to } = selected;

  if (!tr.doc.resolve(from).nodeBefore?.text?.endsWith(' ')) {
    tr.insert(from, space);
    from += 1;
    to += 1;
  }
  if (!empty) {
    tr.addMark(from, to, mark).insert(to, space);
    tr.setSelection(TextSelection.create(tr.doc, from));
    return;
  }
  tr.insert(from, [schema.text('\u00A0', [mark]), space]);
  // The caret stands before the blank, which is selected: what is typed takes its place in the gap.
  tr.setSelection(TextSelection.create(tr.doc, from + 1, from)).setStoredMarks([mark]);
}

/** A press on the number marks the gap for grouping; anywhere else it places the caret. */
function toggleByBadge(view: EditorView, _position: number, event: MouseEvent) {
  const gap = event.target instanceof Element && event.target.closest(`.${CLOZE_CLASSES.BASE}`);
  const firstLine = gap && gap.getClientRects()[0];
  if (!firstLine) return false;
  if (event.clientY > firstLine.bottom || event.clientX - firstLine.left >= BADGE_WIDTH) return false;

  const { state } = view;
  const runs = findClozeRuns(state.doc, view.posAtDOM(gap, 0), view.posAtDOM(gap, gap.childNodes.length));
  const { tr } = state;
  for (const run of runs) changeRun(tr, run, { selected: !run.mark.attrs.selected });
  view.dispatch(tr);
  return true;
}

/** Without one, nobody could write on behind a gap. */
function keepSpaceAfterGaps(transactions: readonly Transaction[], _before: EditorState, state: EditorState) {
  if (!transactions.some(({ docChanged }) => docChanged)) return;
  const { selection, tr } = state;

  for (const { mark, to } of findClozeRuns(state.doc).toReversed()) {
    const { nodeAfter: next } = state.doc.resolve(to);
    const isSameGap = next?.marks.some(
      ({ attrs, type }) => type === mark.type && attrs.index === mark.attrs.index,
    );
    if (isSameGap || (next && (!next.isText || next.text?.startsWith(' ')))) continue;

    tr.insert(to, state.schema.text(' '));
    // Or the next press on the backspace key would only delete the blank once more.
    if (selection.empty && selection.head === to) tr.setSelection(TextSelection.create(tr.doc, to));
  }
  return tr.docChanged ? tr : undefined;
}
