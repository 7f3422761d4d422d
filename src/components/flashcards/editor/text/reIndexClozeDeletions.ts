import { Extension } from '@tiptap/core';
import { type EditorState, Plugin, PluginKey, type Transaction } from '@tiptap/pm/state';

import { changeRun, findClozeRuns } from './clozeDelete';

const PREVENT_REINDEX = 'preventReindex';

/** Numbers the gaps of a text 1, 2, 3 in the order of reading, whatever was added or deleted. */
export const reIndexClozeDeletions = Extension.create({
  name: 'reIndexClozeDeletions',
  addProseMirrorPlugins: () => [
    new Plugin({ key: new PluginKey('reIndexClozeDeletions'), appendTransaction: renumber }),
  ],
});

function renumber(transactions: readonly Transaction[], _before: EditorState, state: EditorState) {
  if (transactions.some((transaction) => transaction.getMeta(PREVENT_REINDEX))) return;

  const runs = findClozeRuns(state.doc);
  const numberOf = new Map<unknown, number>();
  for (const { mark } of runs) {
    if (!numberOf.has(mark.attrs.index)) numberOf.set(mark.attrs.index, numberOf.size + 1);
  }
  const changed = runs.filter(({ mark }) => numberOf.get(mark.attrs.index) !== mark.attrs.index);
  if (changed.length === 0) return;

  const { tr } = state;
  for (const run of changed) changeRun(tr, run, { index: numberOf.get(run.mark.attrs.index) });
  return tr.setMeta(PREVENT_REINDEX, true);
}
