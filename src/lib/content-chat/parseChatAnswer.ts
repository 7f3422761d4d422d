/**
 * Turns an answer's markup into blocks of inlines and lists the citations in them. Each line
 * either ends what is open, starts or continues a bullet, or joins the current paragraph. The
 * citation order is read from the finished blocks, so it counts only labels that the parser
 * recognised.
 */
export type ChatAnswerBlock =
  | { type: 'paragraph'; inlines: ChatInline[] }
  | { type: 'list'; items: ChatInline[][] };

export type ChatInline = { type: 'text' | 'bold'; text: string } | { type: 'citation'; label: string };

/** Reads the little markup that answers have: paragraphs, bullets, bold text and the labels of their sources. */
export function parseChatAnswer(answer: string, isStreaming = false): ChatAnswerBlock[] {
  // While the answer streams in, a tail such as "[", "[A" or "[A1" is held back, so it doesn't
  // flash up as plain text before its bracket closes.
  const text = isStreaming ? answer.replace(HALF_CITATION, '') : answer;
  const blocks: ChatAnswerBlock[] = [];
  let paragraph: string[] = [];
  let list: ChatInline[][] | null = null;

  function closeParagraph() {
    const inlines = parseInlines(paragraph.join(' ').trim());
    if (inlines.length > 0) blocks.push({ type: 'paragraph', inlines });
    paragraph = [];
  }

  for (const line of text.split(/\r?\n/)) {
    const bullet = BULLET.exec(line);
    if (!line.trim()) {
      closeParagraph();
      list = null;
    } else if (bullet) {
      closeParagraph();
      // The block and the variable share one array, so later bullets reach the block that is
      // already in the result.
      if (!list) blocks.push({ type: 'list', items: (list = []) });
      list.push(parseInlines(bullet[1]!.trim()));
    } else if (list) {
      // Each further line of a bullet is parsed by itself, so bold text that runs across the line
      // break isn't recognised here, unlike in a paragraph.
      list.at(-1)!.push({ type: 'text', text: ' ' }, ...parseInlines(line.trim()));
    } else {
      paragraph.push(line.trim());
    }
  }
  closeParagraph();
  return blocks;
}

/** Labels in the order in which the answer first cites them. */
export function collectCitationOrder(blocks: readonly ChatAnswerBlock[]) {
  const inlines = blocks.flatMap((block) => (block.type === 'list' ? block.items.flat() : block.inlines));
  // A set keeps the order of first insertion: A2, A1, A2 gives A2, A1.
  return [...new Set(inlines.flatMap((inline) => (inline.type === 'citation' ? inline.label : [])))];
}

/** Its rest is still on the way. */
const HALF_CITATION = /\[(?:[A-Z]\d*)?$/;
const BULLET = /^\s*[-*•]\s+(.*)$/;
const MARKUP = /\[([A-Z]\d+)\]|\*\*(.+?)\*\*/g;

function parseInlines(text: string) {
  const inlines: ChatInline[] = [];
  let end = 0;
  const addPlain = (plain: string) => plain && inlines.push({ type: 'text', text: plain });

  for (const found of text.matchAll(MARKUP)) {
    const [all, label, bold = ''] = found;
    addPlain(text.slice(end, found.index));
    inlines.push(label ? { type: 'citation', label } : { type: 'bold', text: bold });
    end = found.index + all.length;
  }
  addPlain(text.slice(end));
  return inlines;
}
