import { clozeHtmlUtils } from '@veltrana/rich-text/html.utils';

/** A cloze text has one card for each number among its gaps. */
export function gapsOf(html: string) {
  return [...clozeHtmlUtils.findUniqueClozeIndices(html)].toSorted((a, b) => a - b);
}

/** The text as the card of one gap asks for it: what the others hide stands in clear. */
export function clozeTextOfCard(html: string, index: number) {
  return clozeHtmlUtils.filterClozeByIndex(clozeHtmlUtils.cleanClozeSpans(html), index);
}

/**
 * Finds each gap of a changed text in the text as it was, by its words first and by its number second: a gap added in
 * front renumbers all others, and what somebody remembers belongs to the words. New gaps have no entry.
 */
export function followGaps(before: string, after: string): Map<number, number> {
  const old = wordsByGap(before);
  const current = wordsByGap(after);
  const found = new Map<number, number>();

  const match = (isSame: (index: number, oldIndex: number) => boolean) => {
    for (const index of current.keys()) {
      if (found.has(index)) continue;
      const oldIndex = [...old.keys()].find((candidate) => isSame(index, candidate));
      if (oldIndex === undefined) continue;
      found.set(index, oldIndex);
      old.delete(oldIndex);
    }
  };
  match((index, oldIndex) => index === oldIndex && current.get(index) === old.get(oldIndex));
  match((index, oldIndex) => current.get(index) === old.get(oldIndex));
  match((index, oldIndex) => index === oldIndex);
  return found;
}

function wordsByGap(html: string) {
  const words = new Map<number, string>();
  for (const { content, index } of clozeHtmlUtils.parseHtmlContent(html)) {
    words.set(index, `${words.get(index) ?? ''} ${content.trim()}`);
  }
  return words;
}
