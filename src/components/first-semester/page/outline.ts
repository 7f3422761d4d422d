export type GuideHeading = { id: string; label: string; level: 2 | 3 };

export type GuideOutlineItem = { id: string; label: string; children: GuideOutlineItem[] };

/** Headings of the third level stand below the one of the second level before them. */
export function buildGuideOutline(headings: readonly GuideHeading[]) {
  const outline: GuideOutlineItem[] = [];
  const seenIds = new Set(['']);
  let group: GuideOutlineItem | undefined;

  for (const { id, label, level } of headings) {
    if (seenIds.has(id)) throw new Error(`Die Guide-Überschrift „${label}“ braucht eine eindeutige ID.`);
    seenIds.add(id);

    const item: GuideOutlineItem = { id, label, children: [] };
    if (level === 3 && group) {
      group.children.push(item);
    } else {
      outline.push(item);
      group = level === 2 ? item : undefined;
    }
  }
  return outline;
}
