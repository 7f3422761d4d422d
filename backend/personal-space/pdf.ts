/** Text that begins on a page of its own and goes on for as many as it needs. */
type Section = { blocks: readonly PdfBlock[]; footer: string };

export type PdfBlock = {
  text: string;
  style?: keyof typeof STYLES;
  /** How many lists and quotations it stands in. */
  depth?: number;
  /** Before its first line: a list item's dot or number. */
  marker?: string;
};

// Sizes are in points, and heights count from the foot of the page, as the format has them.
const PAGE = { width: 595, height: 842, left: 72, right: 523, top: 750, bottom: 80, footer: 48 };
const INDENT = 20;
const STYLES = {
  title: { font: 'Heading', size: 18, lineHeight: 24, before: 0 },
  heading: { font: 'Heading', size: 13, lineHeight: 19, before: 18 },
  text: { font: 'Text', size: 12, lineHeight: 19, before: 12 },
  item: { font: 'Text', size: 12, lineHeight: 19, before: 5 },
  footer: { font: 'Text', size: 9, lineHeight: 0, before: 0 },
} as const;

/** Texts on paper of A4, in a typeface that every reader has. */
export function createPdf(sections: readonly Section[]): Buffer {
  const pages = sections.flatMap(layOut);
  const pageId = (index: number) => 5 + 2 * index;
  const font = (name: string) =>
    `<< /Type /Font /Subtype /Type1 /BaseFont /${name} /Encoding /WinAnsiEncoding >>`;
  const kids = pages.map((_, index) => `${pageId(index)} 0 R`).join(' ');
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    `<< /Type /Pages /Count ${pages.length} /Kids [${kids}] >>`,
    font('Times-Roman'),
    font('Times-Bold'),
    ...pages.flatMap((lines, index) => {
      const content = lines.join('\n');
      return [
        `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 ${PAGE.width} ${PAGE.height}] /Contents ${pageId(index) + 1} 0 R
          /Resources << /Font << /Text 3 0 R /Heading 4 0 R >> >> >>`,
        `<< /Length ${content.length} >>\nstream\n${content}\nendstream`,
      ];
    }),
  ];

  let file = '%PDF-1.4\n';
  const offsets = objects.map((object, index) => {
    const offset = file.length;
    file += `${index + 1} 0 obj\n${object}\nendobj\n`;
    return `${String(offset).padStart(10, '0')} 00000 n \n`;
  });
  const tableOffset = file.length;
  file += `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${offsets.join('')}`;
  file += `trailer\n<< /Size ${objects.length + 1} /Root 1 0 R >>\nstartxref\n${tableOffset}\n%%EOF\n`;
  return Buffer.from(file, 'latin1');
}

/** The drawing of each page, line by line. */
function layOut({ blocks, footer }: Section) {
  const pages: string[][] = [];
  let height = 0;

  for (const { depth = 0, marker, style = 'text', text } of blocks) {
    const { before, lineHeight, size } = STYLES[style];
    const left = PAGE.left + depth * INDENT;
    height -= before;
    wrap(text, (PAGE.right - left) / size).forEach((line, index) => {
      if (height < PAGE.bottom) {
        pages.push([draw(footer, 'footer', PAGE.left, PAGE.footer)]);
        height = PAGE.top;
      }
      if (marker && index === 0) pages.at(-1)!.push(draw(marker, style, left - INDENT, height));
      pages.at(-1)!.push(draw(line, style, left, height));
      height -= lineHeight;
    });
  }
  return pages;
}

function draw(text: string, style: keyof typeof STYLES, left: number, height: number) {
  const { font, size } = STYLES[style];
  const shown = encode(text).replaceAll(/[\\()]/g, String.raw`\$&`);
  return `BT /${font} ${size} Tf ${left} ${height} Td (${shown}) Tj ET`;
}

/** Lines of at most `width` times the type's size. What has no blank to break at breaks anywhere. */
function wrap(text: string, width: number) {
  return text.split('\n').flatMap((paragraph) => {
    const lines = [''];
    for (const word of paragraph.split(' ')) {
      const longer = `${lines.at(-1)} ${word}`.trimStart();
      if (widthOf(longer) <= width) {
        lines[lines.length - 1] = longer;
        continue;
      }
      if (lines.at(-1)) lines.push('');
      for (const character of word) {
        if (widthOf(lines.at(-1) + character) > width) lines.push('');
        lines[lines.length - 1] += character;
      }
    }
    return lines;
  });
}

const widthOf = (text: string) =>
  Array.from(text).reduce((sum, character) => sum + (WIDTHS.get(character) ?? 1), 0);

/** Of Times, in parts of its size; rounded up for the bold. */
const WIDTHS = new Map(
  Object.entries({
    0.3: " ijlt.,:;'|/",
    0.36: 'fI()[]-!“”„‚‘’',
    0.45: 'acersz',
    0.52: 'bdghknopquvxyJäöüß0123456789§–"?*_€',
    0.62: 'EFLPSZ+=<>',
    0.8: 'ABCDGHKNOQRTUVXYÄÖÜmw&',
  }).flatMap(([width, characters]) =>
    Array.from(characters, (character) => [character, Number(width)] as const),
  ),
);

// ————— Characters —————

const LATIN_1 = String.fromCharCode(...Array(256).keys());
/** What Windows put in the place of some control characters. */
const ALPHABET = `${LATIN_1.slice(0, 0x80)}€\x81‚ƒ„…†‡ˆ‰Š‹Œ\x8DŽ\x8F\x90‘’“”•–—˜™š›œ\x9DžŸ${LATIN_1.slice(0xa0)}`;

/** Whether the typeface has everything that stands in the text. */
export const isPrintable = (text: string) => !encode(text.replaceAll('?', '')).includes('?');

function encode(text: string) {
  return Array.from(text.normalize().replaceAll('\u00AD', ''), (character) => {
    if (ALPHABET.includes(character)) return String.fromCharCode(ALPHABET.indexOf(character));
    // Accents of other languages, narrow blanks and ligatures have a plain form.
    const plain = SPELLED_OUT[character] ?? character.normalize('NFKD').replaceAll(/\p{Mark}/gu, '');
    return Array.from(plain).every((part) => ALPHABET.includes(part)) ? plain : '?';
  }).join('');
}

const SPELLED_OUT: Partial<Record<string, string>> = {
  '→': '->',
  '←': '<-',
  '↔': '<->',
  '⇒': '=>',
  '≤': '<=',
  '≥': '>=',
  '≠': '=/=',
};
