import { type Command, isNodeActive } from '@tiptap/core';
import { NodeRange } from '@tiptap/pm/model';
import { AllSelection, type Selection, TextSelection } from '@tiptap/pm/state';
import { findWrapping, liftTarget } from '@tiptap/pm/transform';

/** Quotes what is selected, or takes it out again. A point can't be quoted alone: its list goes with it. */
export const toggleQuote: Command = ({ dispatch, state, tr }) => {
  const quote = state.schema.nodes.blockquote!;
  const { $from, $to } = withinBlocks(tr.selection);

  if (isNodeActive(state, quote)) {
    const range = $from.blockRange($to, ({ type }) => type === quote);
    const depth = range && liftTarget(range);
    if (!range || depth === null) return false;
    if (dispatch) tr.lift(range, depth);
    return true;
  }

  for (let depth = $from.sharedDepth($to.pos); depth >= 0; depth--) {
    const range = new NodeRange($from, $to, depth);
    const wrapping = findWrapping(range, quote);
    if (!wrapping) continue;
    if (dispatch) tr.wrap(range, wrapping);
    return true;
  }
  return false;
};

/** Where everything is selected, the ends stand outside of all blocks. */
function withinBlocks(selection: Selection) {
  return selection instanceof AllSelection
    ? TextSelection.between(selection.$from, selection.$to)
    : selection;
}
