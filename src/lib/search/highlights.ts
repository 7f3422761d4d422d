/** They enclose matched words in texts that are plain otherwise; the service sends no markup. */
export const HIGHLIGHT_TAGS = { highlightPreTag: '\uE000', highlightPostTag: '\uE001' } as const;

const { highlightPreTag: START, highlightPostTag: END } = HIGHLIGHT_TAGS;
const HIGHLIGHT_CROP_LEAD = 45;

export type HighlightSegment = { isHighlighted: boolean; text: string };

export function splitHighlights(text: string): HighlightSegment[] {
  const segments: HighlightSegment[] = [];
  let isHighlighted = false;
  for (const part of text.split(/([\uE000\uE001])/)) {
    if (part === START || part === END) isHighlighted = part === START;
    else if (part !== '') segments.push({ isHighlighted, text: part });
  }
  return segments;
}

export function hasHighlight(text: string) {
  return text.includes(START);
}

/** Begins a long text shortly before its first match, so that the match is in sight. */
export function cropToFirstHighlight(text: string) {
  const position = text.indexOf(START);
  if (position <= HIGHLIGHT_CROP_LEAD) return text;
  const blank = text.indexOf(' ', position - HIGHLIGHT_CROP_LEAD);
  return blank === -1 || blank >= position ? text : `...${text.slice(blank + 1)}`;
}

/** Of a text in a row; more than its two lines hold. */
export const SHOWN_LENGTH = 500;

/** As much of a long text as a row can show; cropped, it reads as if it were whole. */
export function cutAroundFirstHighlight(text: string) {
  const start = Math.max(0, text.indexOf(START) - 2 * HIGHLIGHT_CROP_LEAD);
  return text.slice(start, start + SHOWN_LENGTH);
}
