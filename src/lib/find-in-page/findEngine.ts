import { holdAllRows, releaseRows } from '@veltrana/design-system/data-table-window';

import { collectPageText } from './pageText';
import { scrollMatchIntoView } from './scrollMatchIntoView';
import { findTextMatches } from './textMatches';

/** Beyond these the page is only told that there are more. */
const FIND_MATCH_CAP = 1000;

export type FindResult = {
  /** -1: there is no match. */
  activeIndex: number;
  isCapped: boolean;
  matchCount: number;
};

type Found = { range: Range; text: string };

let found: Found[] = [];
let activeIndex = -1;
let isCapped = false;

/** Marks the query wherever the page shows it, without touching its elements, and goes to the first place. */
export function runFindSearch(query: string): FindResult {
  if (query) holdAllRows();
  const nodes = collectPageText(document.body);
  const texts = nodes.map((node) => node?.data ?? null);
  const matches = findTextMatches(texts, query, FIND_MATCH_CAP + 1);

  isCapped = matches.length > FIND_MATCH_CAP;
  found = matches.slice(0, FIND_MATCH_CAP).map(({ start, end }) => {
    const range = document.createRange();
    range.setStart(nodes[start.piece]!, start.offset); // a match begins and ends with a character that is seen
    range.setEnd(nodes[end.piece]!, end.offset);
    return { range, text: range.toString() };
  });
  activeIndex = found.length > 0 ? 0 : -1;
  CSS.highlights.set('find-match', new Highlight(...found.map(({ range }) => range)));
  showActiveMatch();
  return getResult();
}

/** Goes on to the next match or back to the one before, and round at the ends. */
export function stepFindMatch(query: string, step: 1 | -1): FindResult {
  // The page may have changed: what was missing has come, or a part with matches has gone.
  if (found.length === 0 || found.some(hasGone)) return runFindSearch(query);
  activeIndex = (activeIndex + step + found.length) % found.length;
  showActiveMatch();
  return getResult();
}

export function clearFindHighlights() {
  releaseRows();
  found = [];
  activeIndex = -1;
  isCapped = false;
  CSS.highlights.delete('find-match');
  CSS.highlights.delete('find-match-active');
}

/** Text that the page replaces takes its range along, and text in a part that closes has no place on the page. */
function hasGone({ range, text }: Found) {
  if (range.toString() !== text) return true;
  // Asking the element first is what makes a thousand matches quick.
  return !range.startContainer.parentElement?.checkVisibility() && range.getClientRects().length === 0;
}

function getResult(): FindResult {
  return { activeIndex, isCapped, matchCount: found.length };
}

function showActiveMatch() {
  const active = found[activeIndex]?.range;
  if (!active) {
    CSS.highlights.delete('find-match-active');
    return;
  }
  const highlight = new Highlight(active);
  highlight.priority = 1;
  CSS.highlights.set('find-match-active', highlight);
  // As browsers do with text that is hidden until found: whoever has folded it unfolds it.
  active.startContainer.parentElement?.dispatchEvent(new Event('beforematch', { bubbles: true }));
  scrollMatchIntoView(active);
}
