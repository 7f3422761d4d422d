type Page = { heading: string; paragraphs: readonly string[]; footer: string };

const LINE_LENGTH = 82; // fits between the margins in this type and size

/** A plain text on paper of A4, in a typeface that every reader has. */
export function createPdf(pages: readonly Page[]): Buffer {
  const pageId = (index: number) => 5 + 2 * index;
  const font = (name: string) =>
    `<< /Type /Font /Subtype /Type1 /BaseFont /${name} /Encoding /WinAnsiEncoding >>`;
  const kids = pages.map((_, index) => `${pageId(index)} 0 R`).join(' ');
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    `<< /Type /Pages /Count ${pages.length} /Kids [${kids}] >>`,
    font('Times-Roman'),
    font('Times-Bold'),
    ...pages.flatMap((page, index) => {
      const content = drawPage(page);
      return [
        `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents ${pageId(index) + 1} 0 R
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

function drawPage({ footer, heading, paragraphs }: Page) {
  const lines = paragraphs.flatMap((paragraph) => [...wrap(paragraph), '']);
  return [
    `BT /Heading 18 Tf 72 750 Td ${show(heading)} ET`,
    `BT /Text 12 Tf 19 TL 72 712 Td ${lines.map((line) => `${show(line)} T*`).join('\n')} ET`,
    `BT /Text 9 Tf 72 48 Td ${show(footer)} ET`,
  ].join('\n');
}

function wrap(text: string) {
  const lines = [''];
  for (const word of text.split(' ')) {
    const longer = `${lines.at(-1)} ${word}`.trim();
    if (longer.length <= LINE_LENGTH) lines[lines.length - 1] = longer;
    else lines.push(word);
  }
  return lines;
}

function show(text: string) {
  return `(${text.replaceAll(/[\\()]/g, String.raw`\$&`)}) Tj`;
}
